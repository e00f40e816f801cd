/*
 * Declares the test screens, and the 3D window that one of them works in, as constants built when
 * the program starts. The operate screen has a proxy that opens it at the start of a match, while
 * the test screen is opened by Test3DView once its players are laid out.
 */
#include "runtime/Feature.h"

#include "match/module/SessionMediator.h"
#include "match/module/tools/MainView.h"
#include "match/module/tools/MatchOperateView.h"
#include "match/module/tools/MatchTestView.h"
#include "runtime/Module.h"
#include "runtime/ModuleWindow.h"
#include "utils/Settings.h"

// The developers' screens. Nothing leads to them unless the setting `isMatch` or `lan` is on.
namespace match::tools {
namespace {
constexpr Declaration::Frame bare{.isShowScene = false, .isTouched = false, .isTopShow = false};

struct MatchOperateProxy : BaseProxy {
  MatchOperateProxy() : BaseProxy("MatchOperateProxy") {}
  std::vector<NotificationInterest> listNotificationInterests() override {
    return {{MatchEvent::MATCH_START, [] {
               // The setting is read at each match start, so a change to it counts from the next
               // match on.
               if (the<Settings>().lan) Module::OpenModule("MatchOperateModule", {{"hasLoadingBar", false}});
             }}};
  }
};

const Feature toolsFeature = screen<MainView, MatchToolsProxy>({.stem = "MatchTools", .frame = bare});
const Feature testFeature = screen<MatchTestView>({.stem = "MatchTest", .isWayBack = false, .frame = bare});
// Test3DView::open2dWin opens the module under this same name, so the two strings must change
// together.
const ModuleWindow testWindow("MatchTestModule", Showroom::open<Test3DView>);
const Feature operateFeature =
    screen<SessionScreen<MatchOperateView>, MatchOperateProxy>({.stem = "MatchOperate",
                                                                .life = Feature::eachLogin,
                                                                .kind = Feature::fixture,
                                                                .onLayer = &Layers::layerShare,
                                                                .leavesTopAlone = true});
}  // namespace
}  // namespace match::tools
