/*
 * Stands between the rest of the program and the scene's view. Other screens steer the scene
 * through the frame that `createView` registers with `ModuleManager`, and each such call is passed
 * straight to the view, its menu or its map. Notifications about opened modules, the manager and
 * the list of notices come in here too.
 */
#include "module/shareScene/ShareSceneMediator.h"

#include "model/notifications.h"
#include "module/shareScene/ShareSceneProxy.h"
#include "module/shareScene/ShareSceneView.h"
#include "quick/prompts.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"

Ref<BaseView> ShareSceneMediator::createView() {
  // Registered as the view is created and withdrawn in `onRemove`, so the manager has a frame only
  // for the life of the scene.
  the<ModuleManager>().frame = std::static_pointer_cast<ShareSceneMediator>(shared_from_this());
  return make<ShareSceneView>(*this);
}

void ShareSceneMediator::onRemove() {
  the<ModuleManager>().frame.reset();
  BaseMediator::onRemove();
}
ShareSceneView& ShareSceneMediator::scene() const { return view<ShareSceneView>(); }

std::vector<NotificationInterest> ShareSceneMediator::listNotificationInterests() {
  return {{Module::OPENED, this, &ShareSceneMediator::onModuleOpened},
          {NativeEvent::UPDATE_MANAGER, this, &ShareSceneMediator::onManager},
          {ShareSceneProxy::SYSTEM_NOTICE, this, &ShareSceneMediator::onNoticeList}};
}

void ShareSceneMediator::showScene() { scene().setShown(true); }
void ShareSceneMediator::hideScene() { scene().setShown(false); }
void ShareSceneMediator::showAnimation() { scene().slideIn(); }
void ShareSceneMediator::hideAnimation() { scene().slideOut(); }
void ShareSceneMediator::closeMenu() { scene().closeMenu(); }
void ShareSceneMediator::moveMap(double x, Callback<> arrived) { scene().map().MoveUiTo(x, arrived); }
void ShareSceneMediator::enableResources(bool enabled) { scene().ResourceEnabled(enabled); }

void ShareSceneMediator::onModuleOpened(const BaseMediator& module) { scene().moduleOpened(module); }

void ShareSceneMediator::onManager() {
  scene().updateRoleInfo();
  // Compares servers itself, so it may be called on each change of the manager; the map reacts
  // only when he has moved.
  scene().map().update();
}

void ShareSceneMediator::onNoticeList(const Value& notices) {
  // An empty list gives a prompt in place of an empty window.
  if (notices.size() == 0) return Quick::openPrompt("暂无系统公告！");
  Module::OpenModule("SystemNoticeModule", {{"data", notices}});
}
