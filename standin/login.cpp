/*
 * Answers the requests from login through the creation of a coach to the first load of data. The
 * login try gives 1 for an account with a role and 2 for one without; `createCoach` makes the role
 * and then pushes that 1 itself. `loginData` gathers other handlers' answers through
 * `Answers::now` into one reply, whose parts are told apart by position alone.
 */
#include "EventLoop.h"
#include "model/Cmd.h"
#include "model/wire/BloodVO.h"
#include "model/wire/MainCoachVO.h"
#include "model/wire/MatchBasisInfoVO.h"
#include "model/wire/RoleDTO.h"
#include "standin/Answers.h"

namespace {
const Value none = Value::list({});

// Each game server is a city of its own.
struct City {
  const char *code, *capital, *name;
} cities[] = {{"1", "A1", "上海"}, {"2", "A1", "北京"}};

// Writes the server fields onto the account's own role and returns that same role.
// `account.server` picks the city and must be 0 or 1, while the home fields come from the first
// city whichever server is in use. Without a role the answer is an empty value.
Value role(const Value&, Account& account) {
  if (!account.role) return {};
  const City& home = cities[0];
  const City& here = cities[account.server];
  RoleVO& role = *account.role;
  role.atServer = role.regServer = home.code;
  role.atAServer = home.capital;
  role.thisServer = here.code;
  role.thisAServer = here.capital;
  role.thisServerName = here.name;
  return account.role;
}

Value blood() {
  auto blood = make<BloodVO>();
  blood->value = 80;
  blood->maxValue = 120;
  blood->outTime = 300;
  return blood;
}

Value loginData(const Value& asked, Account& account) {
  account.push(Cmd::GET_MY_BAG_LIST, Answers::now(Cmd::GET_MY_BAG_LIST, account, none));
  account.push(Cmd::GET_ROLE_MATCHTALK_LIST, Answers::now(Cmd::GET_ROLE_MATCHTALK_LIST, account, none));
  // An account called "new7" gets step 0 and an empty list; "demo" gets 1145 and a list holding 1.
  bool isNew = account.name.starts_with("new");
  return Value::list({
      role(asked, account),
      Answers::now(Cmd::CMD_LOAD_MATCH_BASIS_STATE, account, make<MatchBasisInfoVO>()),
      Answers::now(Cmd::BLOOD_INFO, account, blood()),
      isNew ? 0 : 1145,  // the last step of the tutorial
      isNew ? none : Value::list({1}),
      Answers::now(Cmd::GET_MAIN_COACH, account, make<MainCoachVO>()),
      Answers::now(2320, account, none),  // trainers
      Answers::now(Cmd::GET_MY_TEAM_ACHIEVEMENT_ID_LIST, account, none),
      Answers::now(Cmd::GET_PLAYER_COMBO_ID_LIST, account, none),
      Answers::now(Cmd::LOGIN_NOTICE, account, none),
  });
}

std::optional<Value> createCoach(const Value& asked, Account& account) {
  auto wish = asked.record<RoleDTO>();
  // A request that holds no `RoleDTO`, or one with an empty name, creates nothing and gets the
  // message instead.
  if (!wish || wish->roleName.empty()) return "请输入名字";
  account.createCoach(wish->roleName, std::to_string(wish->headImg));
  account.push(Cmd::CMD_LOGIN_TRY, 1);
  return Value();
}

std::string randomName() {
  static const char* names[] = {"林远航", "周子墨", "陈一鸣", "沈之行", "顾长风", "叶知秋"};
  // With six names a draw of 0.5 gives index 3; the draw must stay below 1 to stay inside the
  // array.
  return names[static_cast<int>(EventLoop::current().random() * std::size(names))];
}

const Answers answers{
    {Cmd::CMD_LOGIN_TRY, [](const Value&, Account& account) { return account.role ? 1 : 2; }},
    {Cmd::CMD_LOGIN_RECONNECT, [](const Value&, Account&) { return 1; }},
    {Cmd::CMD_CHANGE_SERVER_CONNECT, [](const Value&, Account&) { return 1; }},
    {Cmd::CMD_HEART_BEAT, [](const Value&, Account&) { return epochNow(); }},
    {Cmd::CMD_LOGIN_LOAD_DATA, loginData},
    {Cmd::CMD_GET_ROLE_INFO, role},
    {Cmd::CMD_RECORD_MISS_CHAR, [](const Value&, Account&) { return std::nullopt; }},
    {Cmd::SYSTEM_NOTICE, [](const Value&, Account&) { return none; }},
    {Cmd::CMD_REGISTER_ROLE, createCoach},
    {Cmd::CMD_ROLECREATION_ROLENAME, [](const Value&, Account&) { return randomName(); }},
    {Cmd::CMD_ROLECREATION_SERVERNAME, [](const Value&, Account&) { return std::string("S_") + cities[0].code; }},
    {3402,
     [](const Value&, Account&) {
       return Value::list({20, 20});
     }},  // free chat lines of the day, and those left
};
}  // namespace
