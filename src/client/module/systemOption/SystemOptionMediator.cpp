/*
 * Creates the options view and, when the server answers a phrase change, has that view refresh its
 * list of phrases.
 */
#include "module/systemOption/SystemOptionMediator.h"

#include "model/Cmd.h"
#include "module/systemOption/SystemOptionView.h"

Ref<BaseView> SystemOptionMediator::createView() { return make<SystemOptionView>(*this); }

std::vector<SocketInterest> SystemOptionMediator::listSocketInterests() {
  return {{Cmd::UPDATE_ROLE_MATCH_TALK, handler<&SystemOptionMediator::onPhrases>(this)}};
}

void SystemOptionMediator::onPhrases() { view<SystemOptionView>().updatePhrases(); }
