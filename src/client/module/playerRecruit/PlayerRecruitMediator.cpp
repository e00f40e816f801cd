#include "module/playerRecruit/PlayerRecruitMediator.h"

#include "components/NativeEvent.h"
#include "module/playerRecruit/PlayerRecruitProxy.h"
#include "module/playerRecruit/PlayerRecruitView.h"

PlayerRecruitMediator::PlayerRecruitMediator(Ref<OpenBody> body)
    : BaseMediator("PlayerRecruitMediator", std::move(body)) {
  title = "球员招募";
  isCloseAllModuleWhenOpen = false;
}

void PlayerRecruitMediator::onRegister() {
  BaseMediator::onRegister();
  proxy<PlayerRecruitProxy>().getPlayerSearchInfo();
}

Ref<BaseView> PlayerRecruitMediator::createView() { return make<PlayerRecruitView>(*this); }
PlayerRecruitView& PlayerRecruitMediator::screen() const { return static_cast<PlayerRecruitView&>(*view()); }

std::vector<NotificationInterest> PlayerRecruitMediator::listNotificationInterests() {
  return {{"1320", handler<&PlayerRecruitMediator::onSearch>(this)},
          {"1321", handler<&PlayerRecruitMediator::onSearch>(this)},
          {"1322", handler<&PlayerRecruitMediator::onChange>(this)},
          {"1323", handler<&PlayerRecruitMediator::onChange>(this)},
          {"1325", handler<&PlayerRecruitMediator::onChange>(this)},
          {NativeEvent::BATCH_RECRUIT_PLAYER, handler<&PlayerRecruitMediator::onRecruited>(this)}};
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

Ref<BaseMediator> createPlayerRecruitMediator(Ref<OpenBody> body) {
  return make<PlayerRecruitMediator>(std::move(body));
}
