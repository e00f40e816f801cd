/*
 * Declares the player upgrade screen with its mediator and proxy, and the module window that opens
 * it through the showroom in a 3D view which starts out black.
 */
#include "runtime/Feature.h"

#include "module/playerUpgrade/PlayerUpgradeMediator.h"
#include "module/playerUpgrade/PlayerUpgradeProxy.h"
#include "runtime/ModuleWindow.h"
#include "stage3d/Showroom.h"
#include "stage3d/screenBlack.h"

namespace {
// Black until the screen's layout is in place.
struct PlayerUpgrade3DView : Grass3DView {
  using Grass3DView::Grass3DView;
  // The black has to go up before the base class opens the window, or the unfinished screen would
  // show for a moment. This override doesn't take it away again.
  void open2dWin() override {
    showScreenBlack();
    Grass3DView::open2dWin();
  }
};
}  // namespace

const Feature playerUpgradeFeature =
    screen<PlayerUpgradeMediator, PlayerUpgradeProxy>({.stem = "PlayerUpgrade",
                                                       .title = "球员升级",
                                                       .life = Feature::eachLogin,
                                                       .useShowTween = false,
                                                       .useHideTween = false,
                                                       .frame = {.isMainUIShow = false, .isMaskShow = false}});
const ModuleWindow playerUpgradeWindow("PlayerUpgradeModule", Showroom::open<PlayerUpgrade3DView>);
