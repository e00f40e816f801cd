#pragma once
#include "components/Components.h"
#include "runtime/BaseView.h"

// The form for a new account.
class RegisterView : public BaseView {
 public:
  explicit RegisterView(BaseMediator& mediator);

 private:
  void onTriggered(Event& event);
  void registerAccount();

  Ref<TextInput> username_, password_, again_;
};
