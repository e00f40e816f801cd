/*
 * Runs the tactics board over a match that goes on. Taps, drags and list choices change the shared
 * `Board`; `updatePosition` then judges it afresh and hands the result to the 3D stage, the
 * drawing and the bonus text. `showTab` sets the tab, refills the list and the texts, and ends in
 * `updatePosition` too. Since a drawing fits one camera position, it is cleared before the camera
 * moves and made again when the camera stands.
 */
#include "match/module/tactics/MatchTacticsView.h"

#include "model/Cmd.h"
#include "model/OwnLineup.h"
#include "model/notifications.h"
#include "quick/place.h"
#include "quick/prompts.h"
#include "runtime/BaseMediator.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"

namespace match {
namespace {
struct BoardPanel {
  const char* name;
  Point corner;  // of the screen, to which it keeps
  Point from;    // where it slides in from
};
// `topSpr` is not among them: it neither moves to a corner nor slides in, and `updatePosition`
// adds it by hand to what the tips avoid.
constexpr BoardPanel boardPanels[] = {{"leftSpr", {-1, 0}, {-30, 0}},
                                      {"rightSpr", {1, 0}, {30, 0}},
                                      {"leftBottomSpr", {-1, 1}, {-30, 0}},
                                      {"bottomSpr", {-1, 1}, {0, 30}},
                                      {"rightBottomSpr", {1, 1}, {30, 0}}};

// The text is markup, hence the escaped comparison signs; the field that shows it must have markup
// switched on.
std::string helpText(bool attacks) {
  if (!attacks)
    return "1、当你发现自己怎么都不能压制对手进攻的时候就需要考虑换阵了！<br>"
           "2、在换人界面进行操作以后，需要退回指挥界面进行保存才能生效。";
  auto marked = [](const std::string& words) { return "<font color='#FFFF00' size='24'>" + words + "</font>"; };
  return "1、在边路进攻和长传冲吊战术" + marked("实施路线") +
         "，优先判断球员速度差，速度差&gt;=10，则完胜；速度差5-10，则胜利；速度差&lt;5 则进行属性对抗判定。<br>"
         "2、在控球压迫、长传冲吊、中路进攻战术中，" +
         marked("终结点") +
         "进行高位防守判定，控球压迫被高位防守完克，长传冲吊完胜高位防守，中路进攻被高位防守克制。<br>"
         "3、进攻三个阶段" +
         marked("实施路线") + "胜利或者完胜，整体战力会被加成；" + marked("发起点") + "或者" + marked("终结点") +
         "同时也胜利或者完胜，整理战力会得到最高20%加成（全部完胜20%，全部胜利12%）";
}
}  // namespace

// The stage, the drawing and the list keep references to `board_`, so it has to be declared before
// them. The drag area goes in at index 0, beneath the panels, so that it doesn't cover their
// buttons.
MatchTacticsView::MatchTacticsView(BaseMediator& mediator, MatchSession& session)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_tactics_ui")),
      board_(session),
      stage_(board_, *session.window, scope()),
      drawing_(board_, mediator.layoutPack(), scope()),
      list_(board_, *part<Container>("leftSpr", "listSpr"), mediator.layoutPack(), [this] { updatePosition(); }),
      dragArea_(add(Quick::fullScreenQuad(0), 0)),
      highLineMark_(Container::search(ui(), "gougou")),
      help_(add(mediator.layoutPack()->createSprite("spr_alert_ui_tishi"))) {
  // The counterpart with true is sent by the mediator when the board is removed.
  Module::SendNotification(MatchEvent::SHOW_LAYOUT, false);
  help_->place(screen().cStageWidth / 2, screen().cStageHeight / 2);
  help_->visible = false;
  // In the draft 2 stands for the mark being set and 1 for it being off.
  highLineMark_->visible = board_.draft.hightPostion == 2;
  highLineMark_->parent()->touchGroup = true;
  Triggered::on(*highLineMark_->parent());
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event.target->name); });
  dragArea_->on(Event::touch, scope(), [this](Event& event) {
    if (auto touch = event.touchOn(*dragArea_)) onDrag(*touch);
  });

  // The index in `dots_` is the object's number, which `moveRadar` relies on, so they are gathered
  // before its first call.
  for (int object = 0; object < objectCount; object++)
    dots_.push_back(part<Container>("rightBottomSpr", "radarSpr")->child<Node>("dot" + std::to_string(object)));
  moveRadar(session.playback.currFrame());
  hear(MatchEvent::FRAME_PLAYED, [this, &session] { moveRadar(session.playback.currFrame()); });
  hear(NativeEvent::UPDATE_MATCHTACTICS_FORMATION, [this] {
    // The power comes first, because `showTab` prints it. After the editor was opened this leads
    // to the attack tab, even from the defence tab.
    board_.countPower();
    showTab(board_.attacks || editing_);  // a substitution by the server leaves the tab that he is looking at
  });
  guide("Guide136", [this] { return list_.row(0); });
  guide("Guide138", [this] { return Container::search(ui(), "defendBtn"); });
  guide("Guide140", [this] { return list_.row(2); });
  // The same condition under which `save` refuses to send.
  part<Button>("leftBottomSpr", "formationBtn")->setEnabled(board_.knowsLineup());
  showTab(true);
}

void MatchTacticsView::updateLayout() {
  // The offsets below are added to the current places, so a second run would push the panels out
  // once more.
  if (std::exchange(anchored_, true)) return;
  dragArea_->place(-x, -y);
  for (const auto& [name, corner, from] : boardPanels) {
    auto panel = ui()->child<Node>(name);
    // With x = 40 and y = 10, a panel of corner (-1, 1) goes 40 to the left and 10 down.
    panel->place(panel->x + corner.x * x, panel->y + corner.y * y);
  }
  auto strip = part<Node>("bottomSpr", "bottomImg");
  // `bottomSpr` has just moved left by x, so the strip needs twice that to reach as far beyond its
  // old right end: at x = 40 it grows by 80 and ends 40 further right.
  strip->setWidth(strip->width() + 2 * x);
  part<Node>("bottomSpr", "bottomRightSpr")->x += 2 * x;
}

// The panels slide by their pivots, so that their places stay what they are.
void MatchTacticsView::showByAnimation() {
  BaseView::showByAnimation();
  editing_ = false;
  for (const auto& [name, corner, from] : boardPanels) {
    Node& panel = *ui()->child<Node>(name);
    // A pivot shifts the picture the opposite way: `from` (-30, 0) gives a pivot of 30, which
    // shows the panel 30 to the left until the tween brings it back to 0.
    panel.pivotX = -from.x, panel.pivotY = -from.y, panel.alpha = 0;
    tween(scope(), panel, 0.8).to(&Node::pivotX, 0).to(&Node::pivotY, 0).to(&Node::alpha, 1);
  }
}

void MatchTacticsView::release() {
  BaseView::release();
  Engine::current().stage->ignoreSecondTap();  // below "save_setting" lie the coach's skills
  // The editor works on this board's draft, so it must not stay open after the board.
  if (editing_) the<ModuleManager>().cancel("FormationModule");
}

// Gets the name of whatever node was triggered; names not listed here are ignored, among them the
// button of the tab that is already open.
void MatchTacticsView::onTriggered(const std::string& name) {
  if (name == "save_setting") {
    save();
  } else if (name == "btnCancel2") {
    onClose();
  } else if (name == (board_.attacks ? "defendBtn" : "attackBtn")) {
    showTab(!board_.attacks);
  } else if (name == "formationBtn") {
    editing_ = true;
    Module::OpenModule("FormationModule", {{"animation", true}});
  } else if (name == "gaoWeiFangShou") {
    highLineMark_->visible = !highLineMark_->visible;
    board_.draft.hightPostion = highLineMark_->visible ? 2 : 1;
    updatePosition();
  } else if (name == "miniTip") {
    showHelp();
  } else if (name == "closeBtn") {
    help_->visible = false;
  }
}

void MatchTacticsView::onDrag(const Touch& touch) {
  constexpr double leastMove = 10;
  Point at = touch.in(*this);
  if (touch.phase == TouchPhase::began) dragFrom_ = at;
  // Only a real drag redraws, and it does so where the camera was left. A plain tap on the pitch
  // changes nothing.
  if (touch.phase == TouchPhase::ended && std::exchange(dragged_, false)) updatePosition(true);
  if (touch.phase != TouchPhase::moved) return;
  // Until the finger has moved 10 along either axis, `dragFrom_` stays at the start; afterwards it
  // is the last position. From x = 100, a move to 106 does nothing, one to 112 pans by -12 and the
  // next to 115 by -3.
  if (!dragged_ && std::max(std::abs(at.x - dragFrom_.x), std::abs(at.y - dragFrom_.y)) < leastMove) return;
  dragged_ = true;
  drawing_.clear();
  // This also drops a drawing that still waits for the camera to arrive, which would otherwise
  // appear during the drag.
  stage_.stopCamera();
  stage_.pan(std::exchange(dragFrom_, at).x - at.x);
}

void MatchTacticsView::showTab(bool attacks) {
  // Has to come first: the list, the power and the judgement all read it.
  board_.attacks = attacks;
  list_.fill();
  for (bool attack : {true, false})
    Container::search(part<Node>("leftBottomSpr", attack ? "attackBtn" : "defendBtn"), "xiaoguoImg")->visible =
        attack == attacks;
  part<TextField>("leftSpr", "curFormationNameTf")->text = board_.formationName(true);
  part<TextField>("topSpr", "defendLabel")->text = attacks ? "我方战力" : "对方战力";
  part<TextField>("topSpr", "powerTf")->text = std::to_string(shownPower(board_.basePower(), attacks));
  part<TextField>("topSpr", "defendTf")->text = "";  // it was worked out from another power
  part<Node>("topSpr", "upArrowImg")->visible = attacks;
  part<Node>("topSpr", "downArrowImg")->visible = !attacks;
  if (help_->visible) showHelp();
  updatePosition();
}

// Without a judgement the players still take their places and the old arrows, tips and rings go,
// but nothing new is drawn. `keepCamera` is for the end of a drag, where the coach has chosen the
// view himself.
void MatchTacticsView::updatePosition(bool keepCamera) {
  auto judgement = board_.judge();
  drawing_.clear();
  stage_.stopCamera();
  stage_.layOut();
  stage_.ring(judgement);
  if (!judgement) return;
  showBonus(judgement->bonus);
  std::vector<Ref<Node>> panels{ui()->child<Node>("topSpr")};
  for (const BoardPanel& panel : boardPanels) panels.push_back(ui()->child<Node>(panel.name));
  // Holds copies, since it may run only when the camera's tween ends, long after this call has
  // returned.
  auto draw = [this, judgement, panels] { drawing_.draw(*judgement, panels); };
  keepCamera ? draw() : stage_.showAttack(*judgement, draw);
}

void MatchTacticsView::showBonus(int bonus) {
  int shown = shownPower(board_.basePower(), board_.attacks);
  // A bonus adds to the power on the attack tab and takes from it on the defence tab: 5000 with a
  // change of 600 reads "+600=5600" or "-600=4400".
  int change = powerChange(board_.basePower(), bonus, board_.attacks);
  auto field = part<TextField>("topSpr", "defendTf");
  field->text = (board_.attacks ? "+" : "-") + std::to_string(change) + "=" +
                std::to_string(int64_t{shown} + (board_.attacks ? change : -change));
  // Keeps clear of the power to its left, at 16 per digit: four digits give 16 * 4 + 135 = 199.
  field->x = 16 * std::to_string(shown).size() + 135;
}

void MatchTacticsView::showHelp() {
  auto field = help_->child<TextField>("alert_msg");
  field->markup = true;
  field->verticalAlign = Align::start;
  field->text = helpText(board_.attacks);
  help_->visible = true;
}

void MatchTacticsView::moveRadar(const MatchFrameInfo* frame) {
  constexpr Point corner{212.5, 170}, unit{8.848, 8.87};  // of the lines, and of a pixel, in pitch units
  if (!frame) return;
  // The frame's entries must come in the order of the dots. An entry at (212.5, 170) lands on the
  // radar's (0, 0), and 88.48 more in X is 10 to the right.
  for (int object = 0; const MatchPfInfo& place : frame->FrameDataArray)
    dots_[object++]->place((place.X - corner.x) / unit.x, (place.Y - corner.y) / unit.y);
}

// The answer comes when the board has closed; `OwnLineup` takes it.
void MatchTacticsView::save() {
  if (!board_.knowsLineup()) {
    Quick::openPrompt("阵容保存失败");
    return onClose();
  }
  mediator()->sendData(Cmd::SAVE_MATCH_DATA, the<OwnLineup>().save());
  Module::SendNotification(MatchEvent::TACTICS_SET_END);
  onClose();
}

}  // namespace match
