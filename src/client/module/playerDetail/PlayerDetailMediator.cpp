/*
 * Turns server answers and squad notifications into calls on the details view. Becoming captain or
 * being unlocked repaints it. The two "return" answers open a question, and only its confirmation
 * sends the command that parts with the player. Once he has been moved or released, the screen
 * goes back.
 */
#include "module/playerDetail/PlayerDetailMediator.h"

#include "model/Cmd.h"
#include "model/notifications.h"
#include "module/playerDetail/PlayerDetailView.h"

Ref<BaseView> PlayerDetailMediator::createView() { return make<PlayerDetailView>(*this); }
PlayerDetailView& PlayerDetailMediator::details() const { return view<PlayerDetailView>(); }

// Without a target the way leads to the module that opened this one.
void PlayerDetailMediator::back(ModuleName toModule) { BaseMediator::back(toModule.empty() ? fromModule() : toModule); }

// `PlayerProxy` has heard each of these before.
std::vector<SocketInterest> PlayerDetailMediator::listSocketInterests() {
  return {{Cmd::SET_ROLE_PLAYER_DEPUTY, handler<&PlayerDetailMediator::onCaptain>(this)},
          {Cmd::UNLOCK_NATION_PLAYER, handler<&PlayerDetailMediator::onUnlocked>(this)},
          {Cmd::GET_DISMISSAL_PLAYER_RETURN, handler<&PlayerDetailMediator::onDismissalReturn>(this)},
          {Cmd::GET_STORE_PLAYER_RETURN, handler<&PlayerDetailMediator::onReserveReturn>(this)}};
}

std::vector<NotificationInterest> PlayerDetailMediator::listNotificationInterests() {
  return {{NativeEvent::PLAYER_FIRED, this, &PlayerDetailMediator::onLeft},
          {NativeEvent::MOVED_TO_RESERVE, this, &PlayerDetailMediator::onLeft},
          {NativeEvent::MOVED_FROM_RESERVE, this, &PlayerDetailMediator::onLeft}};
}

void PlayerDetailMediator::onCaptain() { details().fill(); }

void PlayerDetailMediator::onUnlocked() {
  details().fill();
  details().playUnlockAnimation();
}

// The answer lists what he leaves behind; the command passed along is the one to send if the
// manager agrees.
void PlayerDetailMediator::onDismissalReturn(const Value& items) { details().askToPart(Cmd::DISMISSAL_PLAYER, items); }

void PlayerDetailMediator::onReserveReturn(const Value& items) {
  details().askToPart(Cmd::PLAYER_MOVE_TO_STORAGE, items);
}

void PlayerDetailMediator::onLeft() {
  // Repaints before `back` leaves the screen.
  details().fill();
  back();
}
