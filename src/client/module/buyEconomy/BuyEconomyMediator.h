#pragma once
#include "runtime/PopUpMediator.h"

// A dialog that sells the currency `type` for diamonds. It lies over the screen from which it was opened.
class BuyEconomyMediator : public PopUpMediator {
 public:
  explicit BuyEconomyMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void onBought();
};
