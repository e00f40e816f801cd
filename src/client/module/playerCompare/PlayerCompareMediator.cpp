/*
 * Asks the server on registration whom to set beside the player named in the opening body, and
 * passes the answer to the view.
 */
#include "module/playerCompare/PlayerCompareMediator.h"

#include "model/Cmd.h"
#include "module/playerCompare/PlayerCompareView.h"
#include "runtime/Module.h"

void PlayerCompareMediator::onRegister() {
  BaseMediator::onRegister();
  request(Cmd::GET_COMPARE_PLAYER_LIST, openBody()["playerId"].toInt());
}

Ref<BaseView> PlayerCompareMediator::createView() { return make<PlayerCompareView>(*this); }

std::vector<SocketInterest> PlayerCompareMediator::listSocketInterests() {
  return {{Cmd::GET_COMPARE_PLAYER_LIST, handler<&PlayerCompareMediator::onPlayers>(this)}};
}

void PlayerCompareMediator::onPlayers(const std::vector<Ref<ComparePlayerVO>>& players) {
  view<PlayerCompareView>().setPlayers(players);
}

// An empty target means the module that opened this one. The mediator then closes itself
// explicitly.
void PlayerCompareMediator::back(ModuleName toModule) {
  BaseMediator::back(toModule.empty() ? fromModule() : toModule);
  closeMediator();
}
