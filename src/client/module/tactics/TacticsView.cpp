/*
 * Edits the routine, stance and defensive line of the proxy's line-up and shows the result as dots
 * on a board. A chosen routine decides which stances are offered, and each choice is written into
 * the line-up before updateBoard() reads it again. The first filling runs through the same change
 * handlers as a tap, with `filling_` telling them apart.
 */
#include "module/tactics/TacticsView.h"

#include "base/Number.h"
#include "base/Text.h"
#include "model/notifications.h"
#include "quick/place.h"
#include "quick/powerDetail.h"
#include "runtime/Module.h"

namespace {
// Layout positions are divided by the unit to get board positions: the kick-off spot lands at 510
// / 1.6 = 318.75 and 828 / 2 = 414.
constexpr Point boardUnit{1.6, 2}, kickOffSpot{510, 828};  // in units of a layout's field
constexpr double runSeconds = 0.5;

// A routine or a stance by its name, in a frame while it is chosen.
class ChoiceRow : public ListRow {
 public:
  ChoiceRow(const LayoutPack& pack, const std::string& skin)
      : button_(add(pack.createButton(skin))), frame_(add(pack.createImage("img_xuanzhongkuang_1"))) {
    button_->place(4, 3);
    frame_->x = 1;
    // The frame lies over the button, so it must not take its taps.
    frame_->visible = frame_->touchable = false;
    setHeight(60);
  }
  void setData(const Value& row) override {
    ListRow::setData(row);
    // Read by column name, so one row class serves both tables.
    name = row.record<Record>()->get("name").toText();
    button_->setText(name);
  }
  void setSelected(bool selected) override {
    ListRow::setSelected(selected);
    frame_->visible = selected;
  }

 private:
  const Ref<Button> button_;
  const Ref<Node> frame_;
};

// The factory keeps the bare pointer `skin`, so the string has to outlive the list; the callers
// pass literals.
Ref<WidgetList> choiceList(Container& place, Ref<LayoutPack> pack, const char* skin) {
  auto list = WidgetList::inPlaceOf(place);
  list->horizontalScrollPolicy = ScrollPolicy::off;
  list->setItemRendererFactory([pack, skin] { return make<ChoiceRow>(*pack, skin); });
  return list;
}

template <class Row>
int indexOfId(const std::vector<Ref<Row>>& rows, int id) {
  auto found = std::find_if(rows.begin(), rows.end(), [id](const auto& row) { return row->id == id; });
  return found == rows.end() ? -1 : static_cast<int>(found - rows.begin());
}
}  // namespace

// The members are built in the order of their declaration: `pack_`, `left_` and `right_` have to
// stay ahead of the positions and lists that are made from them.
TacticsView::TacticsView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_tactics_ui")),
      proxy_(mediator.proxy<TacticsProxy>()),
      pack_(mediator.layoutPack()),
      left_(ui()->child<Container>("left")),
      right_(ui()->child<Container>("right")),
      board_(ui()->child<Container>("formationSpr")->child<Container>("standMapSpr")),
      leftX_(left_->x),
      rightX_(right_->x),
      routines_(choiceList(*left_->child<Container>("attackList"), pack_, "btn_muban_taolun")),
      stances_(choiceList(*right_->child<Container>("standList"), pack_, "btn_muban_zhanwei")),
      highLineMark_(right_->child<Container>("gaoWeiFangShou")->child<Node>("gougou")) {
  highLineMark_->visible = false;
  highLineMark_->parent()->touchGroup = true;
  Triggered::on(*highLineMark_->parent());
  routines_->on(Event::change, scope(), [this](Event&) { onRoutine(); });
  stances_->on(Event::change, scope(), [this](Event&) { onStance(); });
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event.target->name); });
  for (const char* hook : {"Guide106", "Guide113"}) guide(hook, [] { return nullptr; });
  for (const char* hook : {"Guide107", "Guide114"}) guide(hook, [] { return true; });
  hear(TacticsProxy::UPDATE_TACTICS, &TacticsView::updateDatas);
  // The proxy may have become ready before this view could hear its notification.
  if (proxy_.isReady) updateDatas();
}

void TacticsView::updateLayout() {
  // Counts from the stored positions, so repeated calls don't add up: an offset of 40 moves each
  // side 40 outwards, however often this runs.
  left_->x = leftX_ - screen().fitOffsetX;
  right_->x = rightX_ + screen().fitOffsetX;
}

void TacticsView::showByAnimation() {
  // Undoes what hideByAnimation() has switched off, for a view that is shown again.
  left_->touchable = right_->touchable = true;
  BaseView::showByAnimation();
}

// The line-up is its editor's again.
void TacticsView::hideByAnimation() {
  // Stops taps during the way out, which would still write into the line-up.
  left_->touchable = right_->touchable = false;
  BaseView::hideByAnimation();
}

void TacticsView::updateDatas() {
  auto formation = FormationStatic::getFormationById(lineup().formationId);
  std::string shape = formation ? formation->name : "";
  left_->child<TextField>("curFormationNameTf")->text = shape;
  // The dots must exist before updateBoard() moves them.
  addDots(shape);
  const auto& all = rows<AttackRoutineInfo>();
  // Set before the selection, because onRoutine() runs on its change and must keep the saved
  // stance.
  filling_ = true;
  routines_->setDataProvider(collect(all));
  // An unknown routine falls back to the first row.
  routines_->setSelectedIndex(std::max(0, indexOfId(all, lineup().useAttackStyleId)));
  filling_ = false;
  updateBoard();
}

// The goalkeeper, the backs, the midfield, and all further lines as forwards: the pictures 4 to 1.
void TacticsView::addDots(const std::string& shape) {
  board_->removeAll(true);
  int picture = 4;
  // "4-2-3-1" becomes 1, 4, 2, 3, 1: one dot with picture 4, four with 3, two with 2, then three
  // and one with 1. The order matters, since updateBoard() pairs dots and points by index.
  for (const std::string& line : text::split("1-" + shape, "-")) {
    for (int i = number::toInt(line); i > 0; i--)
      board_->add(pack_->createImage("img_qiuyuandian_" + std::to_string(picture)))
          ->place(kickOffSpot.x / boardUnit.x, kickOffSpot.y / boardUnit.y);
    picture = std::max(1, picture - 1);
  }
}

void TacticsView::onRoutine() {
  auto routine = routines_->selectedItem().record<AttackRoutineInfo>();
  if (!routine) return;
  lineup().useAttackStyleId = routine->id;
  auto diagram = left_->child<Container>("taoLuTu");
  diagram->removeAll(true);
  // A routine without a picture in the pack leaves the diagram empty.
  if (std::string name = "spr_taolu_" + std::to_string(routine->id); pack_->hasSprite(name))
    diagram->add(pack_->createSprite(name));
  auto suitable = routine->getStanceInfoVec(lineup().formationId);
  stances_->setDataProvider(collect(suitable));
  // With stances 3 and 5 offered and 5 saved, filling selects index 1, while a tap on a routine
  // selects index 0. A saved stance that isn't offered, or an empty list, gives -1.
  stances_->setSelectedIndex(filling_ || suitable.empty() ? indexOfId(suitable, lineup().useStanceId) : 0);
  // Needed here too, since onStance() returns early when no stance is selected.
  updateBoard();
}

void TacticsView::onStance() {
  auto stance = stances_->selectedItem().record<StanceInfo>();
  if (!stance) return;
  lineup().useStanceId = stance->id;
  updateBoard();
}

// A dot for which the layout has no place is not shown.
void TacticsView::updateBoard() {
  highLineMark_->visible = lineup().hightPostion == 2;
  left_->child<TextField>("battleValueTf")->text = std::to_string(Quick::updatePowerDetail(
      lineup().mainPlayers, lineup().formationId, lineup().useStanceId, lineup().hightPostion));
  // The layout follows from the line-up's current choices and may be null; then every dot is
  // hidden.
  auto layout = lineup().layout();
  for (size_t i = 0; i < board_->count(); i++) {
    Node& dot = *board_->at(i);
    dot.visible = layout && i < layout->position.points.size();
    if (!dot.visible) continue;
    const Position& place = layout->position.points[i];
    // Dots run from where they are, so after addDots() they start at the kick-off spot.
    tween(scope(), dot, runSeconds).move(place.x / boardUnit.x, place.y / boardUnit.y);
  }
  Module::SendNotification(NativeEvent::UPDATE_FORMATION);
}

void TacticsView::onTriggered(const std::string& name) {
  // While the question is open, any tap answers it: "btnOk" turns the high line on, and others
  // just close it.
  if (question_) {
    if (name == "btnOk") setHighLine(true);
    // The member is cleared before the disposal, so the next tap is handled normally again.
    std::exchange(question_, nullptr)->dispose();
  } else if (name == "save_setting") {
    proxy_.save();
  } else if (name == "btnCancel2") {
    // Takes the same way back as a finished save, but sends nothing.
    proxy_.OnSaveTeamTactics();
  } else if (name == "gaoWeiFangShou" && highLineMark_->visible) {
    // Turning the high line off needs no question.
    setHighLine(false);
  } else if (name == "gaoWeiFangShou") {
    question_ = add(make<Container>());
    // Cancels the view's own offset, so the shade starts at the parent's origin: with x at 30, -30
    // brings it back to 0.
    question_->place(-x, -y);
    auto shade = question_->add(Quick::fullScreenQuad(0.6));
    shade->name = "maskbg";
    Triggered::on(*shade);
    Quick::updateStageSizeHalf(*question_->add(pack_->createSprite("spr_alert_ui")));
  }
}

void TacticsView::setHighLine(bool high) {
  // 2 stands for the high line, 1 for the normal one; onTactics() reads the same two values.
  lineup().hightPostion = high ? 2 : 1;
  updateBoard();
}
