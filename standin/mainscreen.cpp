#include <algorithm>

#include "model/Cmd.h"
#include "model/table/ItemVO.h"
#include "standin/Answers.h"

namespace {
struct Today {
  bool hasClaimed = false;  // the bound diamonds
};

// Which buttons have something new: recruits, achievements, sign-in, daily tasks, elite opponents, mail, story; the
// next opponent; friends, bound diamonds, players to develop.
Value state(const Value&, Account& account) {
  Value mails = Answers::now(Cmd::GET_MAIL_LIST, account, {});
  bool hasMail = std::any_of(mails.items().begin(), mails.items().end(),
                             [](const Value& mail) { return !mail.member("read").toBool(); });
  return Value::list(
      {false, false, true, true, false, hasMail, true, 1004, false, !account.get<Today>().hasClaimed, true});
}

Value claimDiamonds(const Value&, Account& account) {
  if (std::exchange(account.get<Today>().hasClaimed, true)) return false;
  account.give(ItemVO::BOUND_DIAMOND, 20);
  return true;
}

const Answers answers{{Cmd::GET_MAIN_STATE, state}, {Cmd::GET_BINDING_DIAMOND, claimDiamonds}};
}  // namespace
