#pragma once
#include "runtime/BaseMediator.h"

class RegisterMediator : public BaseMediator {
 public:
  explicit RegisterMediator(Ref<OpenBody> body) : BaseMediator("RegisterMediator", std::move(body)) {
    useShowTween = useHideTween = false;  // on the same ground as the login
  }
  Ref<BaseView> createView() override;
};
