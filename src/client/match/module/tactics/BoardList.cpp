/*
 * Fills a list with the choices of the open tab and writes the id of a tapped row into the draft.
 * It works both ways: `fill` selects the row that the draft already holds, and a change event for
 * that same id stops at the comparison in the listener, so the callback runs only for an id that
 * differs.
 */
#include "match/module/tactics/BoardList.h"

#include "layout/Triggered.h"

namespace match {
namespace {
Value fieldOf(const Value& row, const char* field) { return row.record<Record>()->get(field); }

class MatchTacticsItemRenderer : public ListRow {
 public:
  explicit MatchTacticsItemRenderer(const LayoutPack& pack) : ui_(add(pack.createSprite("spr_zhanshu_muban"))) {
    ui_->child<Node>("selectedBg")->visible = false;
    ui_->touchGroup = true;
    Triggered::on(*ui_);
  }
  void setData(const Value& row) override {
    ListRow::setData(row);
    name = ui_->child<TextField>("btnTf")->text = fieldOf(row, "name").toText();
  }
  void setSelected(bool selected) override {
    ListRow::setSelected(selected);
    ui_->child<Node>("selectedBg")->visible = selected;
  }

 private:
  const Ref<Container> ui_;
};
}  // namespace

BoardList::BoardList(Board& board, Container& place, Ref<LayoutPack> pack, std::function<void()> changed)
    : board_(board), list_(WidgetList::inPlaceOf(place)) {
  list_->horizontalScrollPolicy = ScrollPolicy::off;
  list_->layout.recycled = false;  // the tutorial points at rows
  // The factory holds its own reference to the pack, since rows may be made long after this
  // constructor.
  list_->setItemRendererFactory([pack] { return make<MatchTacticsItemRenderer>(*pack); });
  list_->on(Event::change, list_->scope(), [this, changed](Event&) {
    if (list_->selectedIndex() < 0) return;
    int id = fieldOf(list_->selectedItem(), "id").toInt();
    if (id == chosenId()) return;
    // A routine goes through the board because it brings a stance with it; on the defence tab the
    // stance alone changes.
    if (board_.attacks)
      board_.chooseRoutine(id);
    else
      board_.draft.useStanceId = id;
    changed();
  });
}

// The tab must be set before this, since both the rows and the id to look for depend on it.
void BoardList::fill() {
  auto show = [this](const auto& choices) {
    list_->setDataProvider(collect(choices));
    for (size_t i = 0; i < choices.size(); i++)
      if (choices[i]->id == chosenId()) list_->setSelectedIndex(i);
  };
  board_.attacks ? show(rows<AttackRoutineInfo>()) : show(board_.stances());
}

Ref<Node> BoardList::row(size_t index) const {
  auto built = list_->itemRenders();
  return index < built.size() ? built[index] : nullptr;
}

}  // namespace match
