#pragma once
#include "runtime/BaseMediator.h"

class PromptView;

// Shows a toast for every opening. It stays for good, and never counts among the open modules.
class PromptMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  void openMediator(Ref<OpenBody> body) override;

 private:
  std::weak_ptr<PromptView> standing_;
};
