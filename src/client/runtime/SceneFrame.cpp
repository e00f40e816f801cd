#include "runtime/SceneFrame.h"

#include "runtime/Module.h"

namespace {
void tell(void (SceneFrame::*what)()) {
  auto mediator = Module::GetMediator("ShareSceneModule");
  if (auto scene = dynamic_cast<SceneFrame*>(mediator.get())) (scene->*what)();
}
}  // namespace

void showScene() { tell(&SceneFrame::showScene); }
void hideScene() { tell(&SceneFrame::hideScene); }
void showSceneAnimation() { tell(&SceneFrame::showAnimation); }
void hideSceneAnimation() { tell(&SceneFrame::hideAnimation); }
