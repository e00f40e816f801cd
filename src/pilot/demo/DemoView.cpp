/*
 * Builds a screen out of one layout pack: a list in three arrangements, a slider, six pieces to
 * drag and two clips. The constructor wires it up; from then on a single handler turns the name of
 * the triggered node into a call, and each piece reports the end of its drag to drop. List and
 * clip are replaced rather than changed, the former one being taken off the screen first. The pack
 * is kept as a member because rows and clips are still created from it later.
 */
#include "pilot/demo/DemoView.h"

#include "quick/place.h"
#include "runtime/BaseMediator.h"
#include "runtime/Layers.h"

namespace {
// Serves both looks, row and tile. Each needs a nameTf and a powerTf, while numberTf may be
// missing.
class DemoRow : public ListRow {
 public:
  explicit DemoRow(Ref<Container> look) : look_(add(std::move(look))) {}
  void setData(const Value& item) override {
    ListRow::setData(item);
    if (auto number = look_->findChild<TextField>("numberTf")) number->text = std::to_string(index + 1);
    look_->child<TextField>("nameTf")->text = "球员" + std::to_string(index + 1);
    look_->child<TextField>("powerTf")->text = item.toText();
  }
  void setSelected(bool selected) override {
    ListRow::setSelected(selected);
    look_->filter = selected ? Filter::brightness(0.15) : nullptr;
  }

 private:
  const Ref<Container> look_;
};
}  // namespace

DemoView::DemoView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_demo_ui")), pack_(mediator.layoutPack()) {
  showList(WidgetList::VERTICAL);
  switch_ = std::make_unique<SliderBlock>(*ui()->child<Container>("sprSlider"));
  for (int i = 0; i < 6; i++) {
    auto piece = ui()->child<Node>("piece" + std::to_string(i));
    // The piece is given layerDrag to be dragged in, which is why drop has to put it back into the
    // view.
    pieces_.push_back(std::make_unique<Drag>(*piece, layers().layerDrag, "demo"));
    pieces_.back()->endCall = [this](Drag& drag) { drop(drag); };
  }
  on(Event::triggered, scope(), [this](Event& event) {
    const std::string& name = event.target->name;
    if (name == "closeBtn") onClose();
    if (name == "tab1") showList(WidgetList::VERTICAL);
    if (name == "tab2") showList(WidgetList::HORIZONTAL);
    if (name == "tab3") showList(WidgetList::GRID);
    if (name == "btnFlip") playClip("mc_demo_card");
    if (name == "btnCountdown") playClip("mc_demo_countdown");
  });
}

void DemoView::showList(std::string_view direction) {
  if (list_) list_->removeFromParent(true);
  list_ = ui()->add(make<WidgetList>(464, 284, 6, direction));
  list_->name = "list";
  list_->place(536, 224);
  // The factory holds the pack itself and a plain bool, so it depends neither on the view nor on
  // the characters behind `direction`.
  list_->setItemRendererFactory([pack = pack_, row = direction == WidgetList::VERTICAL] {
    return make<DemoRow>(pack->createSprite(row ? "spr_demo_row" : "spr_demo_tile"));
  });
  std::vector<int> powers;
  // Falls by 37 a row, from 9900 to 2537 in the last of the 200, so the order is easy to check
  // while scrolling.
  for (int i = 0; i < 200; i++) powers.push_back(9900 - i * 37);
  list_->setDataProvider(collect(std::move(powers)));
}

void DemoView::playClip(const std::string& name) {
  if (clip_) clip_->removeFromParent(true);
  clip_ = ui()->add(pack_->createClip(name));
  clip_->place(568, 384);
  clip_->completeFunction = [this] { clip_->removeFromParent(true); };
}

// Two pieces change places; one that is dropped beside them all goes home.
void DemoView::drop(Drag& drag) {
  Rect dropped = drag.target.boundsOnStage();
  // Where the drag began, turned from stage coordinates into those of the view, in which the
  // pieces are placed.
  Point home = ui()->fromStage(drag.initPt);
  for (auto& other : pieces_) {
    // The dragged piece is among pieces_ and would always overlap itself. If it touches several
    // others, the first in the order of pieces_ is taken.
    if (other->target.boundsOnStage().common(dropped).empty() || other.get() == &drag) continue;
    std::swap(home.x, other->target.x);
    break;
  }
  // Must come before the placing has any meaning, since `home` is measured in the view and not in
  // the layer of the drag.
  ui()->add(drag.target.shared_from_this());
  drag.target.place(home.x, home.y);
  drag.restoreInitPt();
}
