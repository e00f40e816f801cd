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

void PlayerUpgradeMediator::onRegister() {
  BaseMediator::onRegister();
  Quick::getPlayerByTeam(Quick::roleVO()->warTeamId);
}

std::vector<NotificationInterest> PlayerUpgradeMediator::listNotificationInterests() {
  std::vector<NotificationInterest> interests{{"1300", handler<&PlayerUpgradeMediator::onPlayers>(this)},
                                              {"1400", onView<&PlayerUpgradeView::fill>()},
                                              {"1329", onView<&PlayerUpgradeView::showPlayer>()}};
  for (const char* change :
       {"1213", "1301", "1401", "1402", "1403", "1404", "1405", "1406", "1327", "1328", "1330", "1331", "1335", "2010"})
    interests.push_back({change, onView<&PlayerUpgradeView::update>()});
  return interests;
}

void PlayerUpgradeMediator::onPlayers() { request(Cmd::GET_MY_TRAINDING_GROUND); }

Ref<BaseMediator> createPlayerUpgradeMediator(Ref<OpenBody> body) {
  return make<PlayerUpgradeMediator>(std::move(body));
}
