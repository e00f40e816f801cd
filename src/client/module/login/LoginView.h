#pragma once
#include "model/wire/UserVO.h"
#include "module/login/LoginProxy.h"
#include "runtime/BaseView.h"

// One tap for the account that was used last, or the form for any other. Whoever comes from the launcher sees the form
// at once.
class LoginView : public BaseView {
 public:
  explicit LoginView(BaseMediator& mediator);
  void openView() override;
  void openNewAreaTimerDialog();  // the server opens later: counts down to that
  void release() override;

 private:
  void showForm();
  void onTriggered(Event& event);
  void enterGame();
  void logInFromForm();
  void logIn(const UserVO& account);
  void takeServerFromForm();
  void openRegistration();
  void countDown();
  bool isNewServerOpened() const;
  LoginProxy& proxy() const;

  Ref<Container> form_, dialog_;
  Ref<UserVO> remembered_;  // null on a new device
  const bool launched_;
};
