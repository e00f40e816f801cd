#pragma once
#include "runtime/BaseMediator.h"

// The drawer of the world chat opens at the login and stays beside the screens until the logout. Those on top say
// whether it is seen.
class ChatMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override;

 protected:
  void opened() override;
};
