/*
 * Builds the launcher's screen parts from layout packs and writes progress into them. They are
 * shared through LauncherParts, where the launcher and later the game find them. The two make
 * functions fill those slots; setBarText and setFill do nothing while there is no bar, so callers
 * needn't know whether a pack had one.
 */
#include "launcher/screens.h"

#include "base/Number.h"
#include "base/Slots.h"
#include "display/Engine.h"
#include "quick/LauncherParts.h"
#include "runtime/Screen.h"

namespace {
// Above all of the game, at a place of the design stage, which covers the screen.
template <class T>
Ref<T> addHidden(Ref<T> part, double x, double y) {
  // Turns a place of the design stage into pixels: with offsetX 50 and fulScale 2, x = 0 lands at
  // -100. Parts start out hidden and deaf to touches; whoever needs one has to switch it on.
  const Screen& size = screen();
  part->scale(size.fulScale);
  part->place((x - size.offsetX) * size.fulScale, (y - size.offsetY) * size.fulScale);
  part->visible = part->touchable = false;
  return Engine::current().overlay->add(part);
}

std::string percentText(double ratio) { return std::to_string(number::roundHalfUp(ratio * 100)) + "%"; }

void setFill(double ratio) {
  constexpr double fillWidth = 434;
  // The width is cut to whole pixels: 0.5 gives 217, and 0.2 gives 86 from 86.8.
  if (auto& bar = the<LauncherParts>().barUI)
    bar->child<Container>("bar")->child<Node>("_fillSkin")->setWidth(static_cast<int>(fillWidth * ratio));
}
}  // namespace

namespace launcherScreens {
void makeLoadingScreen(const LayoutPack& pack) {
  // A pack without this sprite leaves the former parts in place.
  if (!pack.hasSprite("spr_loadingUI")) return;
  LauncherParts& parts = the<LauncherParts>();
  parts.loadUI = addHidden(pack.createSprite("spr_loadingUI"), 0, 0);
  // addHidden has put it on top; index 0 moves it below the other parts, so that a screen built
  // again later doesn't cover the alert.
  Engine::current().overlay->add(parts.loadUI, 0);
  parts.loadUI->visible = true;
  parts.loadUI->child<Node>("noticeTf")->visible = false;
  parts.barUI = parts.loadUI->child<Container>("barUI");
  parts.barUI->y -= screen().offsetY;
  for (const char* later : {"jrBtn", "tfLogin"}) parts.barUI->child<Node>(later)->visible = false;
  setBarText("contentTf", "启动更新程序...");
  setBarText("percentTf", "");
  setFill(0);
}

void makeNotices(const LayoutPack& pack) {
  // This one sprite stands for the whole pack. Without it alertUI isn't set here, and with none
  // set checkUpdate skips the check.
  if (!pack.hasSprite("spr_alert_ui")) return;
  const double centerX = screen().cStageWidth / 2, centerY = screen().cStageHeight / 2;
  LauncherParts& parts = the<LauncherParts>();
  parts.mcLoading = addHidden(pack.createClip("mc_loading"), centerX, centerY);
  parts.mcLoading->stop();
  parts.xiaotieshi = addHidden(pack.createSprite("spr_xiaotieshi"), centerX, 0);
  parts.xiaotieshi->y = screen().fullScreenHeight - parts.xiaotieshi->height();
  parts.connectTip = addHidden(pack.createSprite("spr_connectTip"), centerX, centerY);
  parts.alertUI = addHidden(pack.createSprite("spr_alert_ui"), centerX, centerY);
  // Undoes what addHidden set, since the user has to press the alert's buttons.
  parts.alertUI->touchable = true;
}

void setBarText(const char* field, const std::string& text) {
  if (auto& bar = the<LauncherParts>().barUI) bar->child<TextField>(field)->text = text;
}

void showUpdate(const UpdateReport& report) {
  // Indexed by UpdateReport::Stage, so both must keep the same order and length.
  constexpr const char* stages[] = {"正在检查版本...", "正在同步数据...", "加载更新资源...", "正在释放资源...",
                                    "准备加载资源..."};
  bool done = report.stage == UpdateReport::done;
  // Loading the game starts the bar afresh, so `done` shows 0% although its report carries 1.
  double ratio = done ? 0 : report.ratio;
  std::string counts = " [" + std::to_string(report.current) + "/" + std::to_string(report.total) + "]";
  setBarText("contentTf", stages[report.stage]);
  setBarText("percentTf", percentText(ratio) + (report.total ? counts : ""));
  // While the number of files is unknown, the fill stays as it is. File 3 of 12, half fetched,
  // shows "50% [3/12]" and a width of 217.
  if (done || report.total) setFill(ratio);
}

void showGameLoading(double ratio) {
  // A ratio of 1 shows as 20%; the rest of the bar is left to the game.
  constexpr double share = 0.2;
  setBarText("contentTf", ratio < 1 ? "正在加载程序..." : "正在检查数据...");
  setBarText("percentTf", percentText(ratio * share));
  setFill(ratio * share);
}
}  // namespace launcherScreens
