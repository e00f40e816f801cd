#include "module/playerRecruit/PlayerRecruitMediator.h"

#include "module/playerRecruit/PlayerRecruitProxy.h"
#include "module/playerRecruit/PlayerRecruitView.h"

void PlayerRecruitMediator::onRegister() {
  BaseMediator::onRegister();
  proxy<PlayerRecruitProxy>().getPlayerSearchInfo();
}

Ref<BaseView> PlayerRecruitMediator::createView() { return make<PlayerRecruitView>(*this); }
PlayerRecruitView& PlayerRecruitMediator::screen() const { return view<PlayerRecruitView>(); }

std::vector<NotificationInterest> PlayerRecruitMediator::listNotificationInterests() {
  return {{PlayerRecruitProxy::SEARCH_INFO, this, &PlayerRecruitMediator::onSearch},
          {PlayerRecruitProxy::SEARCHED, this, &PlayerRecruitMediator::onSearch},
          {PlayerRecruitProxy::TALKING, this, &PlayerRecruitMediator::onChange},
          {PlayerRecruitProxy::GIVEN_UP, this, &PlayerRecruitMediator::onChange},
          {PlayerRecruitProxy::SEAT_ADDED, this, &PlayerRecruitMediator::onChange},
          {PlayerRecruitProxy::BATCH_RECRUIT_PLAYER, this, &PlayerRecruitMediator::onRecruited}};
}

void PlayerRecruitMediator::opened() {
  BaseMediator::opened();
  for (const Value& player : openBody()["playerVec"].items()) screen().present(player.record<PlayerVO>());
}

void PlayerRecruitMediator::onSearch() { screen().refresh(true); }
void PlayerRecruitMediator::onChange() { screen().refresh(false); }

void PlayerRecruitMediator::onRecruited(const Value& players) {
  for (const Value& player : players.items()) screen().present(player.record<PlayerVO>());
  screen().refresh(false);
}
