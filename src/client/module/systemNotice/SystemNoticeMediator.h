#pragma once
#include "runtime/BaseMediator.h"

// The server's notices: `data` of the opening. The login shows them by itself, and goes on with `loginCallBack` once
// they are closed.
class SystemNoticeMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override;
  void back(ModuleName toModule = {}) override;
};
