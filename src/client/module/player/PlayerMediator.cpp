/*
 * Sets up the squad screen's mediator, its title and its view, and ties outside notifications to a
 * refresh of that view.
 */
#include "module/player/PlayerMediator.h"

#include "components/NativeEvent.h"
#include "module/player/PlayerView.h"

PlayerMediator::PlayerMediator(Ref<OpenBody> body) : BaseMediator("PlayerMediator", std::move(body)) { title = "球员"; }

Ref<BaseView> PlayerMediator::createView() { return make<PlayerView>(*this); }

// Each of these leads to the same PlayerView::fill(), which reads Squad afresh, so the
// notification's own content does not matter here.
std::vector<NotificationInterest> PlayerMediator::listNotificationInterests() {
  std::vector<NotificationInterest> interests;
  for (const char* change :
       {"1300", "1332", "1333", "1334", "1218", NativeEvent::PLAYER_FIRED, NativeEvent::UPDATE_PLAYER_INFO})
    interests.push_back({change, onView<&PlayerView::fill>()});
  return interests;
}

Ref<BaseMediator> createPlayerMediator(Ref<OpenBody> body) { return make<PlayerMediator>(std::move(body)); }
