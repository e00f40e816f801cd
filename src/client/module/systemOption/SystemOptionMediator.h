/*
 * Connects the options view with the socket message that refreshes its phrases.
 */
#pragma once
#include "runtime/BaseMediator.h"

class SystemOptionMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onPhrases();
};
