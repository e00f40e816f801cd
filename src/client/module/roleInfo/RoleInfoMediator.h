#pragma once
#include "runtime/BaseMediator.h"

// The manager's own screen. Each opening asks for his points anew.
class RoleInfoMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override;
  void openMediator(Ref<OpenBody> body) override;
};
