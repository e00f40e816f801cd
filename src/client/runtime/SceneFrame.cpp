/*
 * Forwards each of these free functions to the scene that `ModuleManager` holds, so that callers
 * need neither the scene nor a check for it.
 */
#include "runtime/SceneFrame.h"

#include "runtime/ModuleManager.h"

namespace {
template <class... Args>
void tell(void (SceneFrame::*what)(Args...), Args... args) {
  if (auto frame = the<ModuleManager>().frame.lock()) (*frame.*what)(args...);
}
}  // namespace

void showScene() { tell(&SceneFrame::showScene); }
void hideScene() { tell(&SceneFrame::hideScene); }
void showSceneAnimation() { tell(&SceneFrame::showAnimation); }
void hideSceneAnimation() { tell(&SceneFrame::hideAnimation); }
void closeSceneMenu() { tell(&SceneFrame::closeMenu); }
// Without a scene `arrived` is dropped uncalled, so a caller can't count on it.
void moveSceneMap(double x, Callback<> arrived) { tell(&SceneFrame::moveMap, x, arrived); }
void enableSceneResources(bool enabled) { tell(&SceneFrame::enableResources, enabled); }
