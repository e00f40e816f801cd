#pragma once
#include "runtime/BaseMediator.h"

// When the line-up opens, and that it is saved when the manager leaves.
class NationFormationMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override;
  void back(ModuleName toModule = {}) override;
};
