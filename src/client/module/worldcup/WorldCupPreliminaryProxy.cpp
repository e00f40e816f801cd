/*
 * Fetches the qualifying's ranking at each opening, sending along the rankUpdateTime of the
 * standing it holds, and keeps the answer for the view. A challenge puts up the waiting sign,
 * which its answer takes down.
 */
#include "module/worldcup/WorldCupPreliminaryProxy.h"

#include "model/Cmd.h"
#include "quick/waiting.h"
#include "runtime/Module.h"

std::vector<SocketInterest> WorldCupPreliminaryProxy::listSocketInterests() {
  return {{Cmd::PRELIMINARY, handler<&WorldCupPreliminaryProxy::onRanking>(this)},
          {Cmd::PRELIMINARY_CHALLENGE, handler<&WorldCupPreliminaryProxy::onChallenged>(this)}};
}

void WorldCupPreliminaryProxy::connection(const OpenBody&) { fetch(Cmd::PRELIMINARY, preliminaryVO->rankUpdateTime); }

void WorldCupPreliminaryProxy::onRanking(const Value& answer) {
  auto record = answer.record<PreliminaryVO>();
  // An answer without a record becomes an empty standing, so the view may dereference
  // preliminaryVO unchecked. rankTeams keeps its old entries when no ranks came.
  preliminaryVO = record ? record : make<PreliminaryVO>();
  if (preliminaryVO->ranks) rankTeams = *preliminaryVO->ranks;
  std::erase(rankTeams, nullptr);
  isReady = true;
  Module::SendNotification(RANKING);
}

void WorldCupPreliminaryProxy::preliminaryChallenge() {
  Quick::showWaiting();
  sendData(Cmd::PRELIMINARY_CHALLENGE);
}

void WorldCupPreliminaryProxy::onChallenged() { Quick::hideWaiting(); }
