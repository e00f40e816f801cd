/*
 * Shows the stadium without a match and lets one player act in it. Test3DView lays out the
 * players, then opens the screen with the buttons, which works directly on the window's pitch.
 * Both scripted scenes start from arrange() and come back to it, so a new one can break off
 * another. The chosen action is kept in action_, which starts null and is never cleared once set.
 */
#include "match/module/tools/MatchTestView.h"

#include "base/Number.h"
#include "layout/LayoutPack.h"
#include "match/module/tools/common.h"
#include "model/Dynamic.h"
#include "runtime/Module.h"
#include "widget/TextInput.h"

namespace match::tools {

Test3DView::Test3DView(ModuleName, const OpenBody&) {
  for (int object = 1; object <= playerCount; object++) {
    pitch.player(object).dress({.goalkeeper = isGoalkeeper(object), .kit = 5011, .face = "GGG_00002"});
    pitch.tag(object).setName(std::to_string(object), 1);
    pitch.tag(object).showName(true);
  }
}

void Test3DView::open2dWin() {
  arrange();
  setRender3D(true);
  openModule("MatchTestModule");
}

void Test3DView::arrange() {
  constexpr float inFront[] = {-30, 30, 60};
  timers().cancel(celebrationEnd_);
  // The scenes must go before the camera is placed: a Celebration gives the camera back as it is
  // destroyed, which would undo takeAt().
  walkOut_.reset();
  celebration_.reset();
  pitch.viewPlayers(true);
  pitch.camera.takeAt({-4.53, 37.66, -86.5}, {0.047, -0.39, 0.91});
  pitch.ball.place({0, 0, 0});
  for (int object = 1; object <= playerCount; object++) {
    Figure& figure = pitch.player(object);
    // The first three stand at z 0; the others wait in one column for each team, 100 apart, so
    // object 4 gets z 300 and object 12 gets z 600.
    figure.node->position = object <= std::ssize(inFront)
                                ? vec3(inFront[object - 1], 0, 0)
                                : vec3(isHome(object) ? 500 : 960, 0, 600 - (object - 1) % 11 * 100);
    figure.lookToward(compass(towardCamera));
    figure.perform(Const::idle_id);
  }
}

void Test3DView::walkOut() {
  arrange();
  walkOut_.emplace(
      pitch, [] {}, [this] { arrange(); });
}

void Test3DView::celebrate() {
  arrange();
  celebration_.emplace(pitch, 2);
  // arrange() cancels this timer, so the end of an earlier celebration can't cut a later one
  // short.
  celebrationEnd_ = timers().after(Celebration::length, scope(), [this] { arrange(); });
}

MatchTestView::MatchTestView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_test_ui")),
      window_(Showroom::of<Test3DView>(mediator.openBody())),
      player_(window_->pitch.player(1)),
      info_(ui()->child<TextField>("infoTf")) {
  constexpr int cameraModes = 4;
  wireFrameRate(*ui());
  onTap(*ui(), "previousBtn", [this] { stepAction(-1); });
  onTap(*ui(), "nextBtn", [this] { nextAction(); });
  onTap(*ui(), "walkOutBtn", [this] { window_->walkOut(); });
  onTap(*ui(), "boneBtn", [this] { showBone(); });
  onTap(*ui(), "cameraBtn", [this] { window_->pitch.camera.take((the<Dynamic>().cameraMode + 1) % cameraModes); });
  onTap(*ui(), "directionBtn", [this] { turn(); });
  onTap(*ui(), "cheerBtn", [this] { window_->celebrate(); });
  onTap(*ui(), "backBtn", [] { Module::OpenModule("MatchToolsModule"); });
  window_->onUpdate(scope(), [this] {
    ui()->child<Button>("cameraBtn")->setText("摄像头模式：" + std::to_string(the<Dynamic>().cameraMode));
    // showsTouch_ is on only when action_ points to a row. The zero vector asks for the touch
    // point in the direction he is turned.
    if (showsTouch_) window_->pitch.ball.place(player_.node->position + player_.touchPoint(*action_, vec3(0)));
  });
}

void MatchTestView::stepAction(int by) {
  const auto& table = rows<ActionConfig>();
  if (table.empty()) return;
  auto count = std::ssize(table), at = std::ranges::find(table, action_, &Ref<ActionConfig>::get) - table.begin();
  // An action not found gives at == count: forward then starts at row 0, while back gives (5 - 1 +
  // 5) % 5 = 4, the last of five rows. From row 4 a step forward wraps to (4 + 1 + 5) % 5 = 0.
  playAction(*table[at == count && by > 0 ? 0 : (at + by + count) % count]);
}

void MatchTestView::nextAction() {
  auto input = ui()->child<TextInput>("actionInput");
  int id = number::toInt(input->text());
  if (id <= 0) return stepAction(1);
  input->setText("");
  if (const ActionConfig* action = getActionConfigById(id)) playAction(*action);
}

void MatchTestView::playAction(const ActionConfig& action) {
  action_ = &action;
  player_.play(action);
  showAction("触碰类型：" + std::to_string(action.touchType));
}

// From now on the ball lies where the action would touch it.
void MatchTestView::showBone() {
  showsTouch_ = action_;
  if (action_) return showAction("骨骼：Bip002");
  info_->text = "请先点击测试动作！";
}

void MatchTestView::turn() {
  // Directions run from 1 to 8, and 8 is followed by 1.
  direction_ = direction_ % 8 + 1;
  player_.lookToward(compass(direction_));
  info_->text = "方向: " + std::to_string(direction_);
}

void MatchTestView::showAction(const std::string& detail) const {
  info_->text = "_action: " + std::to_string(action_->id) + ", 动作：" + action_->chineseName + ", " + detail;
}

}  // namespace match::tools
