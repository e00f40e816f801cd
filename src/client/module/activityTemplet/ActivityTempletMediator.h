#pragma once
#include "runtime/BaseMediator.h"

class ActivityTempletView;

class ActivityTempletMediator : public BaseMediator {
 public:
  explicit ActivityTempletMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void onDays();
  void onSigned();
  void onGifts();
  void onOffer(const Value& offer);
  ActivityTempletView& activities() const;
};
