#pragma once
#include "runtime/BaseMediator.h"

// A dialog that sells the currency `type` for diamonds. It lies over the screen from which it was opened.
class BuyEconomyMediator : public BaseMediator {
 public:
  explicit BuyEconomyMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;
  void back(const std::string& toModule = "") override;

 private:
  void onBought();
};
