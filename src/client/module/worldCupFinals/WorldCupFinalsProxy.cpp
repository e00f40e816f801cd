/*
 * Loads the bracket in a chain of three requests, where each answer's handler stores its part and
 * sends the next request. The last answer sets isReady and sends INIT_DATA, so that notification
 * goes out once both finalists and rounds are in place.
 */
#include "module/worldCupFinals/WorldCupFinalsProxy.h"

#include "model/commands/WorldCupCmd.h"
#include "runtime/Module.h"

std::vector<SocketInterest> WorldCupFinalsProxy::listSocketInterests() {
  return {{WorldCupCmd::WORLDCUP_TEAMDATA, handler<&WorldCupFinalsProxy::onFinalists>(this)},
          {WorldCupCmd::WORLDCUP_VSDATA, handler<&WorldCupFinalsProxy::onRounds>(this)},
          {WorldCupCmd::NEXT_ROUND_TIMER, handler<&WorldCupFinalsProxy::onTimer>(this)}};
}

void WorldCupFinalsProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  sendData(WorldCupCmd::WORLDCUP_TEAMDATA);
}

void WorldCupFinalsProxy::onFinalists(std::vector<Ref<WorldCupRoleVO>> finalists) {
  bracket.finalists = std::move(finalists);
  sendData(WorldCupCmd::WORLDCUP_VSDATA, -1);
}

void WorldCupFinalsProxy::onRounds(std::vector<std::vector<Ref<WorldCupGroupVO>>> rounds) {
  bracket.rounds = std::move(rounds);
  sendData(WorldCupCmd::NEXT_ROUND_TIMER, -1);
}

// The answer's content isn't taken; its arrival alone ends the chain.
void WorldCupFinalsProxy::onTimer() {
  isReady = true;
  Module::SendNotification(INIT_DATA);
}
