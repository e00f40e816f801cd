/*
 * Works out which buttons of the main screen have something new, and hands out the daily bound
 * diamonds. state keeps no flags of its own besides Today: it asks the other features through
 * Answers::now for the lists they would send the client, and looks through those.
 */
#include <algorithm>

#include "model/Cmd.h"
#include "model/commands/ActivityCmd.h"
#include "model/commands/FriendCmd.h"
#include "model/table/ItemVO.h"
#include "model/wire/DailyQuestDTO.h"
#include "model/wire/LeagueVO.h"
#include "model/wire/TrainingGroundVO.h"
#include "standin/Answers.h"

namespace answers::mainscreen {
struct Today {
  bool hasClaimed = false;  // the bound diamonds
};

bool canClaim(const Value& tasks) {
  for (const auto& task : DailyQuestDTO::read(tasks))
    if (task->currState == DailyQuestDTO::done) return true;
  return false;
}

// Of the list that the feature answers to that command.
bool any(int command, Account& account, const char* field, bool wanted) {
  // An empty list gives false, whichever value is wanted.
  Value list = Answers::now(command, account, {});
  return std::any_of(list.items().begin(), list.items().end(),
                     [&](const Value& item) { return item.member(field).toBool() == wanted; });
}

int nextOpponent(Account& account) {
  Value road = Answers::now(Cmd::GET_MY_COACHMATCH_INFO, account, {});
  // Without a break below, the last team with lock set wins; 0 means there was none.
  int next = 0;
  for (const Value& league : road.items())
    for (const auto& team : league.record<LeagueVO>()->coachMatchVOs)
      if (team->lock) next = team->pveTeamId;
  return next;
}

bool canTrain(Account& account) {
  Value training = Answers::now(Cmd::GET_MY_TRAINDING_GROUND, account, {});
  // True while there are fewer entries than positions: 2 of 3 leaves room, 3 of 3 does not.
  return static_cast<int>(training[1].size()) < training[0].record<TrainingGroundVO>()->positionNum;
}

// Which buttons have something new: recruits, achievements, sign-in, daily tasks, elite opponents, mail, story; the
// next opponent; friends, bound diamonds, players to develop.
Value state(const Value&, Account& account) {
  Value today = Answers::now(Cmd::GET_TASK_LIST, account, {});
  Value others = Answers::now(Cmd::GET_ACHIEVEMENT_MODULE_DATA, account, {});
  Value signIn = Answers::now(ActivityCmd::GET_MONTH_LOGIN_REWARD_LIST, account, {});
  bool hasMail = any(Cmd::GET_MAIL_LIST, account, "read", false);
  bool hasMessage = any(FriendCmd::GET_MYFRIEND_LIST, account, "hasNewMsg", true);
  // The order is the one listed above; recruits and elite opponents are fixed at false.
  return Value::list({false, canClaim(others[1]) || canClaim(others[2]), signIn[1], canClaim(today[0]), false, hasMail,
                      canClaim(today[1]), nextOpponent(account), hasMessage, !account.get<Today>().hasClaimed,
                      canTrain(account)});
}

Value claimDiamonds(const Value&, Account& account) {
  // Sets the flag and looks at its old value in one step, so a second request on the same day gets
  // false and no diamonds.
  if (std::exchange(account.get<Today>().hasClaimed, true)) return false;
  account.give(ItemVO::BOUND_DIAMOND, 20);
  return true;
}

// A fresh Today opens the claim again for the new day.
const NewDay morning{[](Account& account) { account.get<Today>() = {}; }};
const Answers answers{{Cmd::GET_MAIN_STATE, state}, {Cmd::GET_BINDING_DIAMOND, claimDiamonds}};
}  // namespace answers::mainscreen
