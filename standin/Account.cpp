#include "standin/Account.h"

#include "EventLoop.h"
#include "standin/StandIn.h"

namespace {
int64_t idOf(const std::string& name) {
  uint32_t hash = 2166136261;
  for (unsigned char c : name) hash = (hash ^ c) * 16777619;
  return 1'000'000 + hash % 9'000'000;  // the same in every run
}
}  // namespace

Account::Account(StandIn& standIn, const std::string& name) : name(name), standIn_(standIn) {
  if (name.starts_with("new")) return;
  createCoach(name, "1000");
  role->roleLevel = 8;
  role->creditPoint = 6'500;
  role->warTeamId = 901017;
  role->playerDeputyXMLId = 10123;
  role->item1000 = 250'000;
  role->item1001 = 3'000;
  role->item1009 = 200;
}

void Account::createCoach(const std::string& roleName, const std::string& headImg) {
  role = make<RoleVO>();
  role->id = idOf(name);
  role->userNumber = std::to_string(role->id);
  role->username = name;
  role->roleName = roleName;
  role->headImg = headImg;
  role->roleLevel = 1;
  role->item1000 = 5'000;
}

void Account::push(int command, Value data) {
  later(0, [this, command, data] {
    for (auto& connection : standIn_.loggedIn(this)) standIn_.send(*connection, command, 0, data);
  });
}

void Account::later(double ms, std::function<void()> call) { timers().after(ms, scope_, std::move(call)); }
