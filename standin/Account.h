#pragma once
#include <typeindex>
#include <unordered_map>

#include "Scope.h"
#include "model/wire/RoleVO.h"

class StandIn;

// What the stand-in knows of one who plays. It outlives his connections.
class Account {
 public:
  Account(StandIn& standIn, const std::string& name);

  const std::string name;
  Ref<RoleVO> role;  // null while he has no coach
  int server = 0;    // the game server that he is on

  void createCoach(const std::string& roleName, const std::string& headImg);
  void push(int command, Value data = {});  // a message by itself; after the answer that is being made
  void later(double ms, std::function<void()> call);

  // What a feature remembers of him: made at its first use.
  template <class T>
  T& get() {
    Ref<void>& state = states_[typeid(T)];
    if (!state) state = make<T>();
    return *static_cast<T*>(state.get());
  }

 private:
  StandIn& standIn_;
  std::unordered_map<std::type_index, Ref<void>> states_;
  Scope scope_;
};
