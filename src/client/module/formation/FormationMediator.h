#pragma once
#include "runtime/BaseMediator.h"

// Before a match the editor is a screen like any other; in a match it lies over the tactics board. Its opener decides
// which: a cup's next line-up may come while the last match is still shown.
class FormationMediator : public BaseMediator {
 public:
  FormationMediator(const Declaration& declaration, Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  void openMediator(Ref<OpenBody> body) override;

 private:
  const bool overBoard_;
};
