#include "module/shareScene/ShareSceneMediator.h"

#include "components/NativeEvent.h"
#include "module/shareScene/ShareSceneView.h"
#include "quick/SharedPacks.h"
#include "quick/prompts.h"
#include "runtime/Module.h"

namespace {
Ref<OpenBody> below(Ref<OpenBody> body) {
  body->layer = layers().layerBG;
  body->layoutPack = the<SharedPacks>().find("ShareScene");
  return body;
}
}  // namespace

ShareSceneMediator::ShareSceneMediator(Ref<OpenBody> body)
    : BaseMediator("ShareSceneMediator", below(std::move(body))) {
  inModuleManager = isCloseAllModuleWhenOpen = false;
  useShowTween = useHideTween = false;
}

Ref<BaseView> ShareSceneMediator::createView() { return make<ShareSceneView>(*this); }
ShareSceneView& ShareSceneMediator::scene() const { return static_cast<ShareSceneView&>(*view()); }

std::vector<NotificationInterest> ShareSceneMediator::listNotificationInterests() {
  return {{"ModuleManager_Module_Opened", handler<&ShareSceneMediator::onModuleOpened>(this)},
          {NativeEvent::UPDATE_MANAGER, handler<&ShareSceneMediator::onManager>(this)},
          {NativeEvent::UPDATE_MANAGER_BLOOD, onView<&ShareSceneView::updateBlood>()},
          {"1213", onView<&ShareSceneView::updateZhanli>()},
          {NativeEvent::UPDATE_FIGHTVALUE, onView<&ShareSceneView::updateZhanli>()},
          {NativeEvent::UPDATE_MAINSTATE, onView<&ShareSceneView::updateState>()},
          {NativeEvent::SYSTEM_NOTICE, handler<&ShareSceneMediator::onNoticeList>(this)}};
}

void ShareSceneMediator::showScene() { scene().setShown(true); }
void ShareSceneMediator::hideScene() { scene().setShown(false); }
void ShareSceneMediator::showAnimation() { scene().slideIn(); }
void ShareSceneMediator::hideAnimation() { scene().slideOut(); }

void ShareSceneMediator::onModuleOpened(Ref<BaseMediator> module) { scene().moduleOpened(*module); }

void ShareSceneMediator::onManager() {
  scene().updateRoleInfo();
  scene().map().update();
}

void ShareSceneMediator::onNoticeList(const Value& notices) {
  if (notices.size() == 0) return Quick::openPrompt("暂无系统公告！");
  Module::OpenModule("SystemNoticeModule", {{"data", notices}});
}

Ref<BaseMediator> createShareSceneMediator(Ref<OpenBody> body) { return make<ShareSceneMediator>(std::move(body)); }
