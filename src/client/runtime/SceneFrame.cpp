#include "runtime/SceneFrame.h"

#include "runtime/ModuleManager.h"

namespace {
void tell(void (SceneFrame::*what)()) {
  if (auto frame = the<ModuleManager>().frame.lock()) (*frame.*what)();
}
}  // namespace

void showScene() { tell(&SceneFrame::showScene); }
void hideScene() { tell(&SceneFrame::hideScene); }
void showSceneAnimation() { tell(&SceneFrame::showAnimation); }
void hideSceneAnimation() { tell(&SceneFrame::hideAnimation); }
void closeSceneMenu() { tell(&SceneFrame::closeMenu); }
