/*
 * Keeps what one player owns and tells his client when it changes. give, pay and set change the
 * state at once and queue the message through push, which waits by later(0) until the answer in
 * progress is made. catchUp brings stamina and the date up to the present, so it belongs before a
 * request that reads them. moveTo and pay check first and throw a Refusal before they change
 * anything.
 */
#include "standin/Account.h"

#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/table/CityInfo.h"
#include "model/table/ItemVO.h"
#include "model/wire/MyBagDTO.h"
#include "model/wire/PropertyUpdatePacket.h"
#include "standin/Answers.h"
#include "standin/StandIn.h"

namespace {
constexpr double staminaMs = 300'000;

// An FNV-1a hash of the bytes, folded into 1,000,000 to 9,999,999. Different names can share an
// id.
int64_t idOf(const std::string& name) {
  uint32_t hash = 2166136261;
  for (unsigned char c : name) hash = (hash ^ c) * 16777619;
  return 1'000'000 + hash % 9'000'000;  // the same in every run
}

// Gives the name of the role's field for an item, such as item1000. Callers ask role->find whether
// the role has that field and otherwise turn to the bag.
std::string currency(int item) {
  return item == ItemVO::RECRUIT_POINTS ? "recruitPoint" : "item" + std::to_string(item);
}
}  // namespace

Account::Account(StandIn& standIn, const std::string& name, bool isVeteran)
    : name(name),
      isVeteran(isVeteran),
      stamina(make<BloodVO>()),
      standIn_(standIn),
      today_(EventLoop::current().clock.local()),
      lastPointAt_(now()) {
  stamina->value = 80;
  stamina->maxValue = 120;
  stamina->outTime = staminaMs / 1000;
  items = {{80001, 1}};
  // A beginner stops here, with role still null and one item in his bag.
  if (!isVeteran) return;
  createCoach(name == "demo" ? "林远航" : name, "1001");
  role->roleLevel = 10;  // at which the last competition opens
  role->warTeamId = 901017;
  role->playerDeputyXMLId = 10123;
  role->creditPoint = 10'640;
  role->vipLevel = 2;
  role->titleXmlId = 1005;
  role->item1000 = 256'800;
  role->item1001 = 3'280;
  role->item1009 = 150;
  items = {{50033, 12}, {50043, 4},  {50044, 6},  {50052, 2}, {50100, 9}, {50150, 3},     {60032, 20}, {60034, 35},
           {60043, 8},  {60074, 60}, {55000, 40}, {70000, 3}, {70001, 9}, {75001, 1'200}, {75003, 60}, {75005, 15},
           {75007, 2},  {76001, 10}, {76003, 5},  {76005, 1}, {80001, 1}, {80003, 2},     {85001, 1},  {100000, 25}};
}

void Account::createCoach(const std::string& roleName, const std::string& headImg) {
  role = make<RoleVO>();
  role->id = idOf(name);
  role->userNumber = std::to_string(role->id);
  role->username = name;
  role->roleName = roleName;
  role->headImg = headImg;
  role->roleLevel = 1;
  role->titleXmlId = 1000;
  role->tradePoint = 100;
  role->recruitPoint = 120;
  role->item1000 = 5'000;
  role->atServer = role->regServer = role->thisServer = "1";
  role->atAServer = role->thisAServer = "A1";
  role->thisServerName = "上海";
}

void Account::moveTo(const std::string& server) {
  auto city = CityInfoStatic::getInfoByCode(server);
  if (!city) throw Refusal{"目标服务器不在线，请稍后重试。。。", Cmd::SYSTEM_MSG};
  role->thisServer = server;
  role->thisAServer = city->region;
  role->thisServerName = city->city;
  later(0, [this] { standIn_.changeServer(*this); });
}

// Stamina and prestige can be read without a coach; other items look into role first, which must
// be set by then.
double Account::count(int item) const {
  if (item == ItemVO::STAMINA) return stamina->value;
  if (item == ItemVO::PRESTIGE) return prestige;
  if (role->find(currency(item))) return role->get(currency(item)).toDouble();
  auto owned = items.find(item);
  return owned == items.end() ? 0 : owned->second;
}

// The number may be negative, which is how pay takes things away. The client is sent the new
// total, not the difference, and a used-up stack stays in the bag with 0.
void Account::give(int item, int number) {
  int now = static_cast<int>(count(item)) + number;
  if (role->find(currency(item))) return set(currency(item), now);
  if (item == ItemVO::STAMINA) {
    stamina->value = now;
    return push(Cmd::BLOOD_INFO, stamina);
  }
  if (item == ItemVO::PRESTIGE) {
    prestige = now;
    return;
  }
  items[item] = now;
  auto stack = make<MyBagDTO>();
  stack->id = stack->itemXmlId = item;
  stack->amount = now;
  push(Cmd::UPDATE_BAG_WARE, stack);
}

// Bound diamonds make up for missing ones.
void Account::pay(int item, int number) {
  // With 30 diamonds and 90 bound ones, a price of 100 misses 70: the bound ones fall to 20, then
  // 70 - 100 = -30 takes the diamonds to 0.
  int missing = number - static_cast<int>(count(item));
  if (missing <= 0) return give(item, -number);
  if (item == ItemVO::DIAMOND) {
    if (count(ItemVO::BOUND_DIAMOND) < missing) throw Refusal{"", Cmd::DIAMOND_NOT_ENOUGH};
    give(ItemVO::BOUND_DIAMOND, -missing);
    return give(item, missing - number);
  }
  auto row = rowBy<&ItemVO::id>(item);
  throw Refusal{(row ? row->name : "道具") + "不足"};
}

void Account::set(const std::string& field, Value value) {
  role->set(field, value);
  auto change = make<PropertyData>();
  change->name = field;
  change->value = value;
  auto packet = make<PropertyUpdatePacket>();
  packet->propertyDatas = {change};
  push(Cmd::CMD_MANAGER_UPDATE_MANAGER, packet);
}

void Account::push(int command, Value data) {
  // The connections are looked up when the message goes out, not when it is queued, so it reaches
  // those logged in by then.
  later(0, [this, command, data] {
    for (auto& connection : standIn_.loggedIn(this)) standIn_.send(*connection, command, 0, data);
  });
}

void Account::catchUp() {
  // Only whole points count and the rest of the time is kept: after 11 minutes 2 points are added,
  // lastPointAt_ moves on by 10 minutes and outTime becomes 240 seconds. At or above the maximum
  // nothing is added or cut, and the wait starts anew.
  int points = static_cast<int>((now() - lastPointAt_) / staminaMs);
  lastPointAt_ += points * staminaMs;
  if (stamina->value < stamina->maxValue)
    stamina->value = std::min(stamina->value + points, stamina->maxValue);
  else
    lastPointAt_ = now();
  stamina->outTime = static_cast<int>(std::ceil((lastPointAt_ + staminaMs - now()) / 1000));

  LocalDate date = EventLoop::current().clock.local();
  if (date.day == today_.day && date.month == today_.month) return;
  today_ = date;
  if (role) NewDay::begin(*this);
}

// The queued calls capture this account, so they are bound to its scope_.
void Account::later(double ms, std::function<void()> call) { timers().after(ms, scope_, std::move(call)); }

Web& Account::web() { return standIn_.web; }

double Account::random() { return std::uniform_real_distribution<double>(0, 1)(standIn_.chance_); }

bool Account::mishap(double share) { return standIn_.rough_ && standIn_.rough_->happens(share); }
