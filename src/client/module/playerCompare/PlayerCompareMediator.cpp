#include "module/playerCompare/PlayerCompareMediator.h"

#include "model/Cmd.h"
#include "module/playerCompare/PlayerCompareView.h"
#include "quick/waiting.h"
#include "runtime/Module.h"

PlayerCompareMediator::PlayerCompareMediator(Ref<OpenBody> body)
    : BaseMediator("PlayerCompareMediator", std::move(body)) {
  title = "球员对比";
  isCloseAllModuleWhenOpen = false;  // the search waits below
}

void PlayerCompareMediator::onRegister() {
  BaseMediator::onRegister();
  request(Cmd::GET_COMPARE_PLAYER_LIST, openBody()["playerId"].toInt());
}

Ref<BaseView> PlayerCompareMediator::createView() { return make<PlayerCompareView>(*this); }

std::vector<SocketInterest> PlayerCompareMediator::listSocketInterests() {
  return {{Cmd::GET_COMPARE_PLAYER_LIST, handler<&PlayerCompareMediator::onPlayers>(this)}};
}

void PlayerCompareMediator::onPlayers(const std::vector<Ref<ComparePlayerVO>>& players) {
  Quick::hideWaiting();
  static_cast<PlayerCompareView&>(*view()).setPlayers(players);
}

void PlayerCompareMediator::back(const std::string& toModule) {
  BaseMediator::back(toModule.empty() ? fromModule() : toModule);
  closeMediator();
}

Ref<BaseMediator> createPlayerCompareMediator(Ref<OpenBody> body) {
  return make<PlayerCompareMediator>(std::move(body));
}
