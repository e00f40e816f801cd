#pragma once
#include "model/table/MatchTypeVO.h"
#include "runtime/BaseView.h"

// The four variants of the cup, with what each costs and pays.
class CupMatchSignUpView : public BaseView {
 public:
  explicit CupMatchSignUpView(BaseMediator& mediator);
  void openView() override;

 private:
  void offer(Button& button, const Ref<MatchTypeVO>& variant);
  void ask(const Ref<MatchTypeVO>& variant, bool takesTicket);
};
