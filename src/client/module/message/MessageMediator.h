#pragma once
#include "runtime/BaseMediator.h"

// The messages of one friend lie over the friends' screen and lead back to it.
class MessageMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override;
  void back(ModuleName toModule = {}) override;
};
