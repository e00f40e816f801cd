/*
 * Works out the flags of the main screen by asking for the tasks, achievements, sign-in and mails
 * through `Answers::now`, and hands out the bound diamonds. `claimDiamonds` sets the flag in
 * `Today` that `state` reads, so that entry turns false once they are claimed.
 */
#include <algorithm>

#include "model/Cmd.h"
#include "model/table/ItemVO.h"
#include "model/wire/DailyQuestDTO.h"
#include "module/activityTemplet/ActivityCmd.h"
#include "standin/Answers.h"

namespace {
struct Today {
  bool hasClaimed = false;  // the bound diamonds
};

bool canClaim(const Value& tasks) {
  for (const auto& task : DailyQuestDTO::read(tasks))
    if (task->currState == DailyQuestDTO::done) return true;
  return false;
}

// Which buttons have something new: recruits, achievements, sign-in, daily tasks, elite opponents, mail, story; the
// next opponent; friends, bound diamonds, players to develop.
Value state(const Value&, Account& account) {
  Value today = Answers::now(Cmd::GET_TASK_LIST, account, {});
  Value others = Answers::now(Cmd::GET_ACHIEVEMENT_MODULE_DATA, account, {});
  Value signIn = Answers::now(ActivityCmd::GET_MONTH_LOGIN_REWARD_LIST, account, {});
  Value mails = Answers::now(Cmd::GET_MAIL_LIST, account, {});
  // True while at least one mail is unread; an empty list gives false.
  bool hasMail = std::any_of(mails.items().begin(), mails.items().end(),
                             [](const Value& mail) { return !mail.member("read").toBool(); });
  return Value::list({false, canClaim(others[1]) || canClaim(others[2]), signIn[1], canClaim(today[0]), false, hasMail,
                      canClaim(today[1]), 1004, false, !account.get<Today>().hasClaimed, true});
}

Value claimDiamonds(const Value&, Account& account) {
  // `exchange` returns the old flag and sets it in one step, so a second claim gets false and no
  // diamonds.
  if (std::exchange(account.get<Today>().hasClaimed, true)) return false;
  account.give(ItemVO::BOUND_DIAMOND, 20);
  return true;
}

const Answers answers{{Cmd::GET_MAIN_STATE, state}, {Cmd::GET_BINDING_DIAMOND, claimDiamonds}};
}  // namespace
