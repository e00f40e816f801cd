#pragma once
#include "model/wire/UserVO.h"
#include "runtime/BaseProxy.h"

// Asks the account server for a new account, and shows what it says.
class RegisterProxy : public BaseProxy {
 public:
  RegisterProxy() : BaseProxy("RegisterProxy") {}
  void registerAccount(Ref<UserVO> user);

  void onRegister() override;
  void onRemove() override;

 private:
  void onRegisterError(const Value& reply);

  Ref<UserVO> user_;
  Scope scope_;
};
