/*
 * Keeps the league's fixtures and the manager's stake, and stands between the server and the
 * screens. Requests go out from here and from the rows; listSocketInterests() leads each answer to
 * a handler, which updates the shared state first and then notifies. Some answers are passed on as
 * they came. The schedule is fetched on connection and dropped when the mediator closes.
 */
#include "module/league/LeagueProxy.h"

#include "match/controllers/video.h"
#include "model/Cmd.h"
#include "model/CurrentMatch.h"
#include "runtime/Module.h"

std::vector<SocketInterest> LeagueProxy::listSocketInterests() {
  return {{Cmd::GET_MATCH_SCHEDULE, handler<&LeagueProxy::onSchedule>(this)},
          {Cmd::SUPPORT_TEAM, handler<&LeagueProxy::onSupported>(this)},
          {Cmd::GET_FORMATION, handler<&LeagueProxy::announce<UPDATE_FORMATION>>(this)},
          {Cmd::POINT_RANK, handler<&LeagueProxy::announce<UPDATE_RANK>>(this)},
          {Cmd::BET, handler<&LeagueProxy::onBetPlaced>(this)},
          {Cmd::PLAY_MATCH, handler<&LeagueProxy::onVideo>(this)},
          {Cmd::UPDATE_STATUS, handler<&LeagueProxy::onFixture>(this)},
          {Cmd::BET_RESULT, handler<&LeagueProxy::onBets>(this)},
          {Cmd::GET_REWARD, handler<&LeagueProxy::onClaimed>(this)},
          {Cmd::BET_DETAIL, handler<&LeagueProxy::onPicks>(this)},
          {Cmd::UNFETCH_REWARD, handler<&LeagueProxy::announce<UNFETCH_REWARD>>(this)}};
}

template <const Notification<Value>& notification>
void LeagueProxy::announce(const Value& answer) {
  Module::SendNotification(notification, answer);
}

void LeagueProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  fetch(Cmd::GET_MATCH_SCHEDULE);
}

void LeagueProxy::mediatorClose() { leagueRenderVos.clear(); }

// [currency of the bet placed, its multiple, keep time, fixtures]
void LeagueProxy::onSchedule(const Value& answer) {
  betType = answer[0].toInt();
  keepTime_ = answer[2].toInt();
  leagueRenderVos.clear();
  for (const Value& item : answer[3].items())
    if (auto fixture = item.record<LeagueRenderVO>()) leagueRenderVos.push_back(fixture);
  isReady = true;
  Module::SendNotification(UPDATE);
}

void LeagueProxy::followClock(double serverTime) {
  for (int index = 0; index < std::ssize(leagueRenderVos); index++) {
    LeagueRenderVO& fixture = *leagueRenderVos[index];
    int state = league::stateAt(serverTime, fixture.startTime, keepTime_);
    // A finished fixture is left alone, whatever the clock says. Noting the new state before the
    // request keeps the next call from asking again.
    if (fixture.state == league::finished || fixture.state == state) continue;
    fixture.state = state;
    sendData(Cmd::UPDATE_STATUS, fixture.guessId);
    Module::SendNotification(UPDATE_ONE, index);
  }
}

// Copies the answer into the known record instead of replacing the reference, so whoever holds
// that record sees the new values. All its fields are overwritten, the pick included. An answer
// for a fixture no longer in the list is dropped.
void LeagueProxy::onFixture(const Ref<LeagueRenderVO>& fixture) {
  if (!fixture) return;
  auto known = std::ranges::find(leagueRenderVos, fixture->guessId, &LeagueRenderVO::guessId);
  if (known == leagueRenderVos.end()) return;
  **known = *fixture;
  Module::SendNotification(UPDATE_ONE, static_cast<int>(known - leagueRenderVos.begin()));
}

// Fixtures 7, 8 and 9 with no pick, a home win and a draw give [[8, 1], [9, 0]].
Value LeagueProxy::picks() const {
  auto picks = make<List>();
  for (const auto& fixture : leagueRenderVos)
    if (fixture->bet != league::noPick) picks->push_back(Value::list({fixture->guessId, fixture->bet}));
  return picks;
}

void LeagueProxy::placeBet(const Value& picks) {
  request(Cmd::BET, Value::list({stake.currency, stake.multiple, picks}));
}

void LeagueProxy::onBetPlaced(const Value& done) {
  if (!done.toBool()) return;
  // The answer doesn't name the currency, so the stake must not change while the bet is under way.
  betType = stake.currency;
  Module::SendNotification(BET);
}

void LeagueProxy::onSupported(const Value& done) {
  if (done.toBool() && Module::IsOpenModule("LeagueModule")) request(Cmd::POINT_RANK);
}

// The screens aren't locked while it is asked for, so he may have gone elsewhere.
void LeagueProxy::onVideo(const Ref<MatchVideoVO>& video) {
  if (!video || !Module::IsOpenModule("LeagueModule")) return;
  // The match type has to be set before the video starts.
  the<CurrentMatch>().startAnew(MatchTypeStatic::getMatchType(MatchTypeVO::league));  // it leads back here
  match::playVideo(*video);
}

void LeagueProxy::onBets(std::vector<Ref<GuessBetVO>> bets) {
  // Receivers read each bet's id without a check for null.
  std::erase(bets, nullptr);
  Module::SendNotification(UPDATE_REWARD, bets);
}

void LeagueProxy::claim(int betId) {
  // Neither this answer nor the one to askForPicks() tells which bet it is about, so both rely on
  // askedBet_. It changes when the request has gone out, and a refused one leaves the pending id
  // as it was.
  if (request(Cmd::GET_REWARD, betId)) askedBet_ = betId;
}

void LeagueProxy::onClaimed(const Value& done) {
  if (!Module::IsOpenModule("LeagueModule")) return;
  // The support's reward belongs to no bet: it is shown by asking for the ranking again. For a bet
  // its id is announced.
  if (done.toBool() && askedBet_ == supportReward)
    request(Cmd::POINT_RANK);
  else if (done.toBool())
    Module::SendNotification(GET_REWARD, askedBet_);
  // Asked even after a failed claim, so the marks for waiting rewards follow the server.
  sendData(Cmd::UNFETCH_REWARD);
}

void LeagueProxy::askForPicks(int betId) {
  if (request(Cmd::BET_DETAIL, betId)) askedBet_ = betId;
}

void LeagueProxy::onPicks(league::Fixtures picks) {
  std::erase(picks, nullptr);
  Module::SendNotification(BET_DETAIL, {askedBet_, std::move(picks)});
}
