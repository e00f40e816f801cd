#pragma once
#include "runtime/BaseMediator.h"

class RegisterMediator : public BaseMediator {
 public:
  explicit RegisterMediator(Ref<OpenBody> body) : BaseMediator("RegisterMediator", std::move(body)) {}
  Ref<BaseView> createView() override;
};
