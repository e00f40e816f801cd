#include "module/playerDetail/PlayerDetailMediator.h"

#include "components/NativeEvent.h"
#include "model/Cmd.h"
#include "module/playerDetail/PlayerDetailView.h"
#include "quick/prompts.h"
#include "quick/waiting.h"

PlayerDetailMediator::PlayerDetailMediator(Ref<OpenBody> body) : BaseMediator("PlayerDetailMediator", std::move(body)) {
  isCloseAllModuleWhenOpen = false;  // the screen that it came from waits below
  useShowTween = useHideTween = isTopShow = false;
}

Ref<BaseView> PlayerDetailMediator::createView() { return make<PlayerDetailView>(*this); }
PlayerDetailView& PlayerDetailMediator::details() const { return static_cast<PlayerDetailView&>(*view()); }

void PlayerDetailMediator::back(const std::string& toModule) {
  BaseMediator::back(toModule.empty() ? fromModule() : toModule);
}

// `PlayerProxy` has heard each of these before.
std::vector<SocketInterest> PlayerDetailMediator::listSocketInterests() {
  return {{Cmd::SET_ROLE_PLAYER_DEPUTY, handler<&PlayerDetailMediator::onCaptain>(this)},
          {Cmd::UNLOCK_NATION_PLAYER, handler<&PlayerDetailMediator::onUnlocked>(this)},
          {Cmd::GET_DISMISSAL_PLAYER_RETURN, handler<&PlayerDetailMediator::onDismissalReturn>(this)},
          {Cmd::GET_STORE_PLAYER_RETURN, handler<&PlayerDetailMediator::onReserveReturn>(this)}};
}

std::vector<NotificationInterest> PlayerDetailMediator::listNotificationInterests() {
  return {{NativeEvent::PLAYER_FIRED, handler<&PlayerDetailMediator::onLeft>(this)},
          {"1333", handler<&PlayerDetailMediator::onLeft>(this)},
          {"1334", handler<&PlayerDetailMediator::onLeft>(this)}};
}

void PlayerDetailMediator::onCaptain() { Quick::openPrompt("队长设置成功"); }

void PlayerDetailMediator::onUnlocked() {
  details().fill();
  details().playUnlockAnimation();
}

void PlayerDetailMediator::onDismissalReturn(const Value& items) {
  Quick::hideWaiting();
  details().askToPart(Cmd::DISMISSAL_PLAYER, items);
}

void PlayerDetailMediator::onReserveReturn(const Value& items) {
  Quick::hideWaiting();
  details().askToPart(Cmd::PLAYER_MOVE_TO_STORAGE, items);
}

void PlayerDetailMediator::onLeft() {
  details().fill();
  back();
}

Ref<BaseMediator> createPlayerDetailMediator(Ref<OpenBody> body) { return make<PlayerDetailMediator>(std::move(body)); }
