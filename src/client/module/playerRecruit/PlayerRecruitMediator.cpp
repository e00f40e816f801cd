/*
 * Connects the recruit proxy with its view and with the queue of arrivals. Registering asks for
 * the search state; the proxy's notifications then redraw the view, with the cards revealed one by
 * one after SEARCH_INFO and SEARCHED, and at once after the others. Recruited players are put into
 * the queue in News, and showNextArrival is called when the screen opens and after each
 * recruitment.
 */
#include "module/playerRecruit/PlayerRecruitMediator.h"

#include "module/playerRecruit/PlayerRecruitProxy.h"
#include "module/playerRecruit/PlayerRecruitView.h"
#include "quick/arrivals.h"
#include "runtime/Module.h"

void PlayerRecruitMediator::onRegister() {
  BaseMediator::onRegister();
  proxy<PlayerRecruitProxy>().getPlayerSearchInfo();
}

void PlayerRecruitMediator::onRemove() {
  the<News>().isPresenting = false;  // who is still waiting has his turn on the main screen
  BaseMediator::onRemove();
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
  the<News>().isPresenting = false;
  Quick::showNextArrival();
}

void PlayerRecruitMediator::onSearch() {
  Engine::current().stage->ignoreSecondTap();  // another search would replace players whom he hasn't seen yet
  screen().refresh(true);
}
void PlayerRecruitMediator::onChange() { screen().refresh(false); }

void PlayerRecruitMediator::onRecruited(const Value& players) {
  // Entries that hold no PlayerVO are skipped. The players must be in the queue before
  // showNextArrival is called, and an empty list still redraws the screen.
  for (const Value& entry : players.items())
    if (auto player = entry.record<PlayerVO>()) the<News>().cocahUnlockPlayerData.push_back(player);
  Quick::showNextArrival();
  screen().refresh(false);
}
