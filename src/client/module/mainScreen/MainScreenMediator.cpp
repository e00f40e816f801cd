#include "module/mainScreen/MainScreenMediator.h"

#include "load/SoundUtil.h"
#include "model/CurrentMatch.h"
#include "model/Sweeps.h"
#include "model/notifications.h"
#include "module/mainScreen/MainScreenView.h"
#include "runtime/Module.h"

Ref<BaseView> MainScreenMediator::createView() {
  the<SoundUtil>().changeGameMusic(SoundType::SOUND_GAMEBG);
  return make<MainScreenView>(*this);
}

std::vector<NotificationInterest> MainScreenMediator::listNotificationInterests() {
  return {{NativeEvent::UPDATE_MAINSTATE, this, &MainScreenMediator::onState}};
}

void MainScreenMediator::opened() {
  // He may leave a coach road that hasn't come; the next time he is led there again.
  auto road = Module::GetMediator("CoachMatchModule");
  if (!the<Sweeps>().pveSweepList.empty() && (!road || road->proxy()->isReady)) {
    closeMediator();
    return Module::OpenModule("CoachMatchModule");
  }
  auto& reward = the<CurrentMatch>().rewardVO;
  if (reward && reward->isRefused && Module::IsOpenModule("RewardModule")) reward = nullptr;  // he leaves it
  if (reward && reward->isPending) {
    closeMediator();
    Module::CloseModule("RewardModule");  // it may still show the one before
    return Module::OpenModule("RewardModule");
  }
  BaseMediator::opened();
  Module::SendNotification(NativeEvent::MAINSCREEN_OPENED);
}

void MainScreenMediator::onState() {
  if (view() && proxy()->isReady) view<MainScreenView>().update();
}
