#pragma once
#include "sdk/Stores.h"

// A store whose bridge is only the names of its native calls. An extension behind them reports the status "login",
// with the open id and the token in one text, and "changeUser".
class PlainSDK : public ISDK {
 public:
  using Calls = std::vector<const char*>;
  struct Row {
    const char* extension;
    int channel;
    const char* separator;  // of the open id and the token
    Calls init{}, login{}, logout{}, quit{}, exit{}, saveRole{};
  };
  static const Row kelmar, delvo;

  PlainSDK(Stores& stores, const Row& row, std::string label);

  void init() override { call(row_.init); }
  void exit() override { call(row_.exit); }
  void login() override;
  void logout() override;
  bool quitGameConfirm() override;
  void saveRoleInf(const Ref<RoleVO>& role) override { call(row_.saveRole, {role}); }

 private:
  void call(const Calls& functions, const List& arguments = {});

  Stores& stores_;
  const Row& row_;
  Scope scope_;
};
