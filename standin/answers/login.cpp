/*
 * Answers the requests around signing in: whether the account has a coach, the creation of one,
 * and the data with which a session starts. loginData collects much of that data from the handlers
 * of other features through Answers::now; it pushes some of it separately and returns the rest as
 * one list. It refuses an account without a role, which createCoach provides.
 */
#include "base/EventLoop.h"
#include "base/Text.h"
#include "model/Cmd.h"
#include "model/table/ItemVO.h"
#include "model/wire/MatchBasisInfoVO.h"
#include "model/wire/RoleDTO.h"
#include "standin/Answers.h"
#include "standin/Progress.h"

namespace answers::login {
const Value none = Value::list({});

Value loginData(const Value&, Account& account) {
  if (!account.role) throw Refusal{"还没有教练"};
  account.push(Cmd::GET_MY_BAG_LIST, Answers::now(Cmd::GET_MY_BAG_LIST, account, none));
  account.push(Cmd::GET_ROLE_MATCHTALK_LIST, Answers::now(Cmd::GET_ROLE_MATCHTALK_LIST, account, none));
  // An empty list has size 0, so without results of a sweep nothing is pushed.
  if (Value swept = Answers::now(Cmd::PVE_SWEEP_RESULT, account, none); swept.size())
    account.push(Cmd::PVE_SWEEP_RESULT, swept);
  Answers::now(Cmd::CUP_MID_WAR_GET_DATA, account, {});  // leads him back into a cup under way
  const Progress& tutorial = account.get<Progress>();
  // The entries are told apart by position alone, so one with nothing to say still takes up its
  // place, as the notices do with an empty list.
  return Value::list({
      account.role,
      Answers::now(Cmd::CMD_LOAD_MATCH_BASIS_STATE, account, make<MatchBasisInfoVO>()),
      account.stamina,
      tutorial.lastStep,
      listOf(std::vector(tutorial.finishedGroups.begin(), tutorial.finishedGroups.end())),
      Answers::now(Cmd::GET_MAIN_COACH, account, {}),
      Answers::now(Cmd::GET_MY_TRAINER_LIST, account, none),
      Answers::now(Cmd::GET_MY_TEAM_ACHIEVEMENT_ID_LIST, account, none),
      Answers::now(Cmd::GET_PLAYER_COMBO_ID_LIST, account, none),
      // Notices would lie over the main screen, whose own button shows them.
      account.name.starts_with("old") ? Answers::now(Cmd::LOGIN_NOTICE, account, none) : none,
  });
}

std::optional<Value> createCoach(const Value& asked, Account& account) {
  auto wish = asked.record<RoleDTO>();
  // A missing record or a name of blanks gets the message as its answer, before anything is
  // created.
  if (!wish || text::trim(wish->roleName).empty()) return "请输入教练名字";
  account.createCoach(wish->roleName, std::to_string(wish->headImg));
  // The same 1 that CMD_LOGIN_TRY answers once there is a role, so the client hears of the new
  // coach in the form it knows.
  account.push(Cmd::CMD_LOGIN_TRY, 1);
  return Value();
}

Value randomName(const Value&, Account& account) {
  static const char* names[] = {"林见山", "许知行", "江一帆", "高云帆", "宋时雨", "程破浪", "陆凌风", "周远图"};
  // Cut down to an index: 0.99 * 8 = 7.92 gives 7, the last name. This needs random() to stay
  // below 1.
  return names[static_cast<int>(account.random() * std::size(names))];
}

Value enterServer(const Value& asked, Account& account) {
  account.moveTo(asked.toText());
  return true;
}

// A purse of diamonds for a good rest.
Value buyStamina(const Value&, Account& account) {
  // Paid first, so that a refusal would leave the stamina as it was. The 60 are added without an
  // upper limit here.
  account.pay(ItemVO::DIAMOND, 50);
  account.stamina->value += 60;
  return account.stamina;
}

const Answers answers{
    {Cmd::CMD_LOGIN_TRY, [](const Value&, Account& account) { return account.role ? 1 : 2; }},
    {Cmd::CMD_LOGIN_RECONNECT, [](const Value&, Account&) { return 1; }},
    {Cmd::CMD_CHANGE_SERVER_CONNECT, [](const Value&, Account&) { return 1; }},
    {Cmd::CMD_HEART_BEAT, [](const Value&, Account&) { return epochNow(); }},
    {Cmd::CMD_LOGIN_LOAD_DATA, loginData},
    {Cmd::CMD_GET_ROLE_INFO, [](const Value&, Account& account) { return account.role; }},
    {Cmd::BLOOD_INFO, [](const Value&, Account& account) { return account.stamina; }},
    {Cmd::BUY_BLOOD, buyStamina},
    {Cmd::CMD_RECORD_MISS_CHAR, [](const Value&, Account&) { return std::nullopt; }},
    {Cmd::CMD_REGISTER_ROLE, createCoach},
    {Cmd::CMD_ROLECREATION_ROLENAME, randomName},
    {Cmd::CMD_ROLECREATION_SERVERNAME, [](const Value&, Account&) { return "S_1"; }},
    {Cmd::ENTER_SERVER, enterServer},
};
}  // namespace answers::login
