/*
 * Registers the showcase screen with a mediator of its own and a window that opens a 3D grass
 * scene. The mediator closes the player's detail screen once the showcase is open, and on the way
 * back opens either the recruiting screen or the detail screen anew, depending on the origin in
 * its body.
 */
#include "runtime/Feature.h"

#include "module/player2DDetail/Player2DDetailView.h"
#include "runtime/Module.h"
#include "runtime/ModuleWindow.h"

namespace {
// It closes once the screen from which it came is there again.
struct Player2DDetailMediator : BaseMediator {
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override { return make<Player2DDetailView>(*this); }

  void opened() override {
    BaseMediator::opened();
    // The detail screen is not kept underneath; back() opens a new one with the same player.
    Module::CloseModule("PlayerDetailModule");
  }

  void back(ModuleName) override {
    ModuleName origin = openBody()["lastFromModule"].toText();
    OpenBody body;
    // Names this module in the body of the next one, which leaves the closing to that opening.
    body.closeModules = {moduleName().text()};
    if (origin == "PlayerRecruitModule") return Module::OpenModule(origin, body);
    // The detail screen expects the player under another key than this one. The origin is passed
    // on below, so that it is not lost on the round trip.
    body.put("detailPlayer", openBody()["data"]);
    Module::OpenModule("PlayerDetailModule", body, origin);
  }
};
}  // namespace

// Its body: {data: the player, lastFromModule: where he was first shown}.
const Feature player2DDetailFeature = screen<Player2DDetailMediator>({.stem = "Player2DDetail",
                                                                      .isWayBack = false,
                                                                      .isCloseAllModuleWhenOpen = false,
                                                                      .isHideAllModuleWenOpen = true,
                                                                      .useShowTween = false,
                                                                      .useHideTween = false,
                                                                      .frame = {.isShowScene = false}});
const ModuleWindow player2DDetailWindow("Player2DDetailModule", Showroom::open<Grass3DView>);
