#include "module/playerRecruit/PlayerRecruitMediator.h"

#include "load/SoundUtil.h"
#include "module/playerRecruit/PlayerRecruitProxy.h"
#include "module/playerRecruit/PlayerRecruitView.h"
#include "runtime/Module.h"
#include "sdk/extensions.h"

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
  Module::CloseModule("Player2DDetailModule");
  present(openBody()["playerVec"]);
}

void PlayerRecruitMediator::present(const Value& players) {
  constexpr int excellent = 4;
  for (const Value& entry : players.items())
    if (auto player = entry.record<PlayerVO>()) arrivals_.push_back(player);
  if (arrivals_.empty()) return;
  auto player = arrivals_.front();
  arrivals_.pop_front();
  the<SoundUtil>().playEffect(SoundType::SOUND_GET_CARD);
  Module::OpenModule("Player2DDetailModule", {{"data", player}, {"lastFromModule", "PlayerRecruitModule"}});
  if (player->quality >= excellent) VibrateUtil::vibrate();
}

void PlayerRecruitMediator::onSearch() { screen().refresh(true); }
void PlayerRecruitMediator::onChange() { screen().refresh(false); }

void PlayerRecruitMediator::onRecruited(const Value& players) {
  present(players);
  screen().refresh(false);
}
