/*
 * Shows the current formation on a button and the others as rows that toggle() slides out or back.
 * A choice runs in two stages: onChoice() reports `picked` and closes the list at once, while a
 * copy of the row flies to the button; when it lands, showCurrent() renames the button, rebuilds
 * the rows, and `changed` follows. The callbacks are called unchecked, so they must be set before
 * the button is used.
 */
#include "lineup/FormationPicker.h"

#include "display/Tweens.h"
#include "model/FormationStatic.h"
#include "quick/guide.h"

namespace {
constexpr double seconds = 0.5, width = 300;

std::string nameOf(int id) {
  auto formation = FormationStatic::getFormationById(id);
  return formation ? formation->name : "";
}

void showName(const Button& button, const std::string& name) {
  button.skinSprite()->child<TextField>("formationTf")->text = name;
}

struct FormationRow : ListRow {
  FormationRow(const LayoutPack& pack, const bool& open)
      : button(add(pack.createButton("btn_formationSettings"))), open(open) {
    button->skinSprite()->child<Node>("trigleImg")->visible = false;
  }
  void setData(const Value& id) override {
    ListRow::setData(id);
    name = nameOf(id.toInt());
    showName(*button, name);
    visible = true;
    alpha = open ? 1 : 0;
  }
  const Ref<Button> button;
  // Refers to the picker's own flag, so a row filled while the list is closed starts out
  // transparent.
  const bool& open;
};
}  // namespace

FormationPicker::FormationPicker(Ref<Container> place, Ref<LayoutPack> pack, Look look)
    : place_(std::move(place)),
      pack_(std::move(pack)),
      button_(place_->child<Button>("formationBtn")),
      list_(place_->add(make<WidgetList>(width, look.height), look.listOnTop ? SIZE_MAX : 0)),
      buttonY_(button_->y),
      flightSeconds_(look.flightSeconds) {
  list_->layout.top = look.top;
  list_->touchable = false;
  list_->setItemRendererFactory([this] { return make<FormationRow>(*pack_, open_); });
  list_->on(Event::change, list_->scope(), [this](Event&) { onChoice(); });
  button_->on(Event::triggered, list_->scope(), [this](Event&) { toggle(); });
}

void FormationPicker::fill(const std::vector<int>& ids) {
  ids_ = ids;
  if (!ids.empty()) showCurrent(ids.front());
}

bool FormationPicker::showCurrent(int id) {
  showName(*button_, nameOf(id));
  if (Quick::isSingle() && list_->dataProvider()) return false;  // the tutorial may hold one of the rows
  // ids_ itself stays whole, so the former formation becomes a row again: with 3, 5 and 7 and a
  // current 5 the rows are 3 and 7.
  auto others = ids_;
  std::erase(others, id);
  list_->setDataProvider(collect(others));
  return true;
}

void FormationPicker::toggle() {
  open_ = !open_;
  move();
  toggled(open_);
}

void FormationPicker::close() {
  if (open_) toggle();
}

// The rows come out from under the button, and go back there.
void FormationPicker::move() {
  list_->touchable = open_;
  // Opening starts the rows at the scrolled top edge and stacks them: with a layout top of 10 and
  // rows 60 high they end at 10, 70 and 130. Closing brings them together at that edge.
  double top = list_->verticalScrollPosition(), y = list_->layout.top;
  for (const auto& row : list_->itemRenders()) {
    if (open_) row->y = top;
    tween(row->scope(), *row, seconds).to(&Node::y, open_ ? y : top).to(&Node::alpha, open_ ? 1 : 0);
    y += row->height();
  }
  auto arrow = button_->skinSprite()->child<Node>("trigleImg");
  tween(arrow->scope(), *arrow, seconds).to(&Node::rotation, open_ ? M_PI : 0);
}

void FormationPicker::onChoice() {
  if (list_->selectedIndex() < 0) return;
  int id = list_->selectedItem().toInt();
  for (const auto& row : list_->itemRenders()) {
    if (row->index != list_->selectedIndex()) continue;
    row->visible = false;
    auto copy = place_->add(pack_->createButton("btn_formationSettings"));
    copy->skinSprite()->child<Node>("trigleImg")->visible = false;
    showName(*copy, row->name);
    // The copy isn't a child of the list, so the row's place goes through the stage into the
    // coordinates of place_.
    copy->y = place_->fromStage(row->toStage({})).y;
    copy->touchable = false;
    tween(copy->scope(), *copy, flightSeconds_).to(&Node::y, buttonY_).to(&Node::alpha, 0.5).onEnd([this, copy, id] {
      copy->dispose();
      // When the tutorial keeps the rows as they are, `changed` isn't sent.
      if (showCurrent(id)) changed(id);
    });
  }
  picked(id);
  toggle();
}
