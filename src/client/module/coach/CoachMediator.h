#pragma once
#include "runtime/BaseMediator.h"

// The trainers' screen. Who works is told to the server on the way back, changed or not.
class CoachMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override;
  void back(ModuleName toModule = {}) override;
};
