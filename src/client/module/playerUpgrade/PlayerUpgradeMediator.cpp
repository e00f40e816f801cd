/*
 * Fetches the screen's data in two steps: registering asks for the team's players, and their
 * arrival asks for the training ground.
 */
#include "module/playerUpgrade/PlayerUpgradeMediator.h"

#include "model/Cmd.h"
#include "model/Manager.h"
#include "model/notifications.h"
#include "module/playerUpgrade/PlayerUpgradeView.h"
#include "quick/squad.h"

Ref<BaseView> PlayerUpgradeMediator::createView() { return make<PlayerUpgradeView>(*this); }

void PlayerUpgradeMediator::onRegister() {
  BaseMediator::onRegister();
  Quick::getPlayerByTeam(*this, Quick::roleVO()->warTeamId);
}

std::vector<NotificationInterest> PlayerUpgradeMediator::listNotificationInterests() {
  return {{NativeEvent::TEAM_PLAYERS, this, &PlayerUpgradeMediator::onPlayers}};
}

// The view fills its list on the ground's reply, so the players have to come first.
void PlayerUpgradeMediator::onPlayers() { request(Cmd::GET_MY_TRAINDING_GROUND); }
