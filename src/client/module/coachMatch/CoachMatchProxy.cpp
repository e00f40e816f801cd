/*
 * Fetches one of two roads of leagues, prepares it for the screen, and handles the answers about
 * challenges, sweeps and cups. Most answers are stored here or in `Sweeps` before a notification
 * goes out; cup rewards and achievements travel in its body. The answer with the leagues doesn't
 * tell its road, so `asked_` keeps what was requested and becomes `isBoss` when it arrives.
 */
#include "module/coachMatch/CoachMatchProxy.h"

#include "model/Cmd.h"
#include "model/Sweeps.h"
#include "model/table/PveTeamInfo.h"
#include "quick/waiting.h"
#include "runtime/Module.h"

std::vector<SocketInterest> CoachMatchProxy::listSocketInterests() {
  return {{Cmd::GET_MY_COACHMATCH_INFO, handler<&CoachMatchProxy::onRoad>(this)},
          {Cmd::SURE_ADD_MATCH, handler<&CoachMatchProxy::onChallenged>(this)},
          {Cmd::PVE_SWEEP, noted()},
          {Cmd::PVE_SWEEP_RESULT, handler<&CoachMatchProxy::onSwept>(this)},
          {Cmd::PVE_SWEEP_GET_REWARD, handler<&CoachMatchProxy::onClaimed>(this)},
          {Cmd::BUY_PVE_SWEEP_COUNT, handler<&CoachMatchProxy::onSweepsBought>(this)},
          {Cmd::GET_PVE_SWEEP_COUNT, handler<&CoachMatchProxy::onSweepCounts>(this)},
          {Cmd::GET_LEAGUE_ACHIEVEMENT_ID, handler<&CoachMatchProxy::onCupReward>(this)},
          {Cmd::GET_LEAGUE_REWARD, handler<&CoachMatchProxy::onCupState>(this)},
          {Cmd::GET_PERIODIC_ACHIEVEMENT, handler<&CoachMatchProxy::onAchievement>(this)}};
}

void CoachMatchProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  isMatchEnd = body["isMatchEnd"].toBool();
  // While the screen's mediator exists, the road chosen there stays, whatever the body says.
  if (!Module::GetMediator("CoachMatchModule")) isBoss = body["isBoss"].toBool();
  fetch(Cmd::GET_MY_COACHMATCH_INFO, asked_ = isBoss);
}

// Only the request changes here. `isBoss` still describes the leagues that are shown.
void CoachMatchProxy::switchRoad() { sendData(Cmd::GET_MY_COACHMATCH_INFO, asked_ = !isBoss); }

void CoachMatchProxy::onRoad(std::vector<Ref<LeagueVO>> leagues) {
  std::erase(leagues, nullptr);
  leagueVOs = std::move(leagues);
  isBoss = asked_;
  int place = 0;
  for (const auto& league : leagueVOs) {
    league->type = ++place;  // for one without teams
    // Teams without a row in the table are dropped before the sums, so they add no stars.
    std::erase_if(league->coachMatchVOs,
                  [](const auto& team) { return !team || !rowBy<&PveTeamInfo::id>(team->pveTeamId); });
    for (const auto& team : league->coachMatchVOs) {
      // Cut at the top only: a team with -1 keeps it but adds 0 to the total.
      team->starValue = std::min(team->starValue, fullStars);
      league->totalStar += std::max(team->starValue, 0);
      league->type = team->type;
      // The last team with `lock` set decides. Without one the former value stays.
      if (team->lock) unlockType = team->type;
    }
  }
  isReady = true;
  Module::SendNotification(INIT_DATA);
}

// The wait outlasts the answer: the room ends it, or a refusal.
void CoachMatchProxy::challenge(int pveTeamId) {
  // Nothing sent, no wait shown.
  if (sendDataWithSequence(Cmd::SURE_ADD_MATCH, pveTeamId)) Quick::showWaiting(true, "30", 12'000);
}

void CoachMatchProxy::onChallenged(const Value& answer) {
  // Any other answer leaves the wait on.
  if (answer == Value(false)) Quick::hideWaiting();
}

void CoachMatchProxy::onSwept(std::vector<Ref<PveSweepVO>> results) {
  std::erase(results, nullptr);
  auto& held = the<Sweeps>().pveSweepList;
  // Results still held are neither replaced nor counted a second time when another answer comes.
  // onClaimed empties them for the next sweep.
  if (held.empty()) {
    held = std::move(results);
    // Each result is a match of today: three for one team raise its count by 3.
    for (const auto& league : leagueVOs)
      for (const auto& team : league->coachMatchVOs)
        team->todayMatchCount += std::ranges::count(held, team->pveTeamId, &PveSweepVO::pveTeamId);
  }
  Module::SendNotification(UPDATE_PVESWEEP_LIST_DATA);
}

void CoachMatchProxy::onClaimed(const Value& answer) {
  if (answer == Value(false)) return;
  the<Sweeps>() = {};
  Module::SendNotification(HIDE_PVE_REWARD);
}

void CoachMatchProxy::onSweepsBought(int sweeps) {
  // The answer brings the new number of sweeps, not how many were added. It says nothing of the
  // purchases left, so these are counted down here.
  times = sweeps;
  leftBuyTimes--;
  Module::SendNotification(GETPVESWEEPCOUNT);
}

// [sweeps, purchases left, purchases in all]
void CoachMatchProxy::onSweepCounts(const Value& counts) {
  times = counts[0].toInt();
  leftBuyTimes = counts[1].toInt();
  totalBuyTimes = counts[2].toInt();
  Module::SendNotification(GETPVESWEEPCOUNT);
}

void CoachMatchProxy::onCupReward(int achievementId) { Module::SendNotification(UPDATE_CUPREWARD, achievementId); }

// [league, state]
void CoachMatchProxy::onCupState(const Value& answer) {
  // An answer for a league other than that of `listItem` changes nothing, though the notification
  // still goes out.
  if (listItem && listItem->leagueId == answer[0].toInt()) listItem->currState = answer[1].toInt();
  Module::SendNotification(UPDATE_CUPSTATE);
}

void CoachMatchProxy::onAchievement(const Value& answer) { Module::SendNotification(UPDATE_ACHIEVEMENT, answer); }
