#pragma once
#include "runtime/BaseMediator.h"

// When the login is shown, nobody is logged in.
class LoginMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override;
  void onRegister() override;
};
