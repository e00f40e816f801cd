#include "module/mainScreen/MainScreenMediator.h"

#include "components/NativeEvent.h"
#include "load/SoundUtil.h"
#include "module/mainScreen/MainScreenView.h"
#include "runtime/Module.h"

MainScreenMediator::MainScreenMediator(Ref<OpenBody> body) : BaseMediator("MainScreenMediator", std::move(body)) {
  isPlayScene = isTopRoleInfoShow = isTopNoticeShow = isMenuSprShow = isMainUITouched = isChatShow = true;
  isTopBackBtnShow = isMaskShow = false;
}

Ref<BaseView> MainScreenMediator::createView() {
  the<SoundUtil>().changeGameMusic(SoundType::SOUND_GAMEBG);
  return make<MainScreenView>(*this);
}

std::vector<NotificationInterest> MainScreenMediator::listNotificationInterests() {
  return {{NativeEvent::UPDATE_MAINSTATE, handler<&MainScreenMediator::onState>(this)}};
}

void MainScreenMediator::opened() {
  BaseMediator::opened();
  Module::SendNotification("MAINSCREEN_OPENED");
}

void MainScreenMediator::onState() {
  if (view() && proxy()->isReady) static_cast<MainScreenView&>(*view()).update();
}

Ref<BaseMediator> createMainScreenMediator(Ref<OpenBody> body) { return make<MainScreenMediator>(std::move(body)); }
