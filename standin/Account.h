#pragma once
#include <map>
#include <typeindex>
#include <unordered_map>

#include "base/Clock.h"
#include "base/Scope.h"
#include "model/wire/BloodVO.h"
#include "model/wire/RoleVO.h"

class StandIn;
class Web;

// What the stand-in knows of one who plays. It outlives his connections, and what a request changes in it stays.
class Account {
 public:
  Account(StandIn& standIn, const std::string& name, bool isVeteran);

  const std::string name;
  const bool isVeteran;  // he comes with a coach and a past; a beginner earns everything
  Ref<RoleVO> role;      // null while he has no coach
  Ref<BloodVO> stamina;
  std::map<int, int> items;  // in his bag
  int prestige = 0;          // no screen shows it

  void createCoach(const std::string& roleName, const std::string& headImg);
  void moveTo(const std::string& server);  // one of "cityInfo", by its code; his client is sent there

  // Currencies and stamina are items too. Each of these tells his client at once.
  double count(int item) const;
  void give(int item, int number);
  void pay(int item, int number);                   // refuses when there isn't enough
  void set(const std::string& field, Value value);  // of `role`

  void push(int command, Value data = {});  // a message by itself, after the answer that is being made; lost on a break
  void catchUp();                           // what the time since his last request has brought
  void later(double ms, std::function<void()> call);
  Web& web();
  double random();            // from 0 to below 1, by the stand-in's own generator
  bool mishap(double share);  // on a bad day of the servers, by chance; never on others

  // What a feature remembers of him: made at its first use, from the account when it has a constructor for that.
  template <class T>
  T& get() {
    Ref<void>& state = states_[typeid(T)];
    if constexpr (std::is_constructible_v<T, Account&>) {
      if (!state) state = make<T>(*this);
    } else {
      if (!state) state = make<T>();
    }
    return *static_cast<T*>(state.get());
  }

 private:
  StandIn& standIn_;
  std::unordered_map<std::type_index, Ref<void>> states_;
  LocalDate today_;
  double lastPointAt_;  // of stamina
  Scope scope_;
};
