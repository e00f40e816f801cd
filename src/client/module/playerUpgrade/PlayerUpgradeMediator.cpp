#include "module/playerUpgrade/PlayerUpgradeMediator.h"

#include "model/Cmd.h"
#include "model/Manager.h"
#include "module/playerUpgrade/PlayerUpgradeView.h"
#include "quick/squad.h"

PlayerUpgradeMediator::PlayerUpgradeMediator(Ref<OpenBody> body)
    : BaseMediator("PlayerUpgradeMediator", std::move(body)) {
  title = "球员升级";
  isMainUIShow = isMaskShow = false;
}

Ref<BaseView> PlayerUpgradeMediator::createView() { return make<PlayerUpgradeView>(*this); }
PlayerUpgradeView& PlayerUpgradeMediator::players() const { return static_cast<PlayerUpgradeView&>(*view()); }

void PlayerUpgradeMediator::onRegister() {
  BaseMediator::onRegister();
  Quick::getPlayerByTeam(Quick::roleVO()->warTeamId);
}

std::vector<NotificationInterest> PlayerUpgradeMediator::listNotificationInterests() {
  std::vector<NotificationInterest> interests{{"1300", handler<&PlayerUpgradeMediator::onPlayers>(this)},
                                              {"1400", handler<&PlayerUpgradeMediator::onGround>(this)},
                                              {"1301", handler<&PlayerUpgradeMediator::onPlayer>(this)},
                                              {"1329", handler<&PlayerUpgradeMediator::onSkills>(this)}};
  for (const char* change :
       {"1213", "1401", "1402", "1403", "1404", "1405", "1406", "1327", "1328", "1330", "1331", "1335", "2010"})
    interests.push_back({change, handler<&PlayerUpgradeMediator::onChange>(this)});
  return interests;
}

void PlayerUpgradeMediator::onPlayers() { request(Cmd::GET_MY_TRAINDING_GROUND); }
void PlayerUpgradeMediator::onGround() { players().fill(); }

// His training has brought him something, and is over.
void PlayerUpgradeMediator::onPlayer(const Value& player) {
  if (auto changed = player.record<PlayerDTO>())
    proxy<PlayerUpgradeProxy>().trainingPlayerMap.erase(changed->xmlPlayerId);
  players().update();
}

void PlayerUpgradeMediator::onSkills() { players().showPlayer(); }
void PlayerUpgradeMediator::onChange() { players().update(); }

Ref<BaseMediator> createPlayerUpgradeMediator(Ref<OpenBody> body) {
  return make<PlayerUpgradeMediator>(std::move(body));
}
