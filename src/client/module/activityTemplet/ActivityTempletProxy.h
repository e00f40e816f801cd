#pragma once
#include <set>

#include "model/wire/MonthlyLoginRewardVO.h"
#include "runtime/BaseProxy.h"

// The sign-in of this month and the gifts for the first days, as the server has them.
class ActivityTempletProxy : public BaseProxy {
 public:
  static constexpr Notification<> INIT_DATA{"ACTIVITY_PROXY_INIT_DATA"};
  static constexpr Notification<> UPDATE_REWARD_ITEM{"UPDATE_REWARD_ITEM"};  // a day has been signed
  static constexpr Notification<> GIFTS{"1120"};
  static constexpr Notification<Value> OFFER{"1113"};  // with what the server offers: to sign a day early, for diamonds
  ActivityTempletProxy() : BaseProxy("ActivityTempletProxy") {}

  const std::vector<Ref<MonthlyLoginRewardVO>>& monthlyRewardList() const { return days_; }
  int lastSignDay() const { return lastSignDay_; }  // 0 before the first
  bool canSign(const MonthlyLoginRewardVO& day) const;
  int hasPreSignTimes() const { return hasPreSignTimes_; }  // days that were signed early
  void signIn(int place);                                   // of the day in the calendar, from 1
  void signEarly(const Value& offer);

  int hasLoginDays() const { return hasLoginDays_; }
  bool hasGift(int id) const { return gifts_.contains(id); }
  size_t getGotLoginGiftCount() const { return gifts_.size(); }
  void getGift(int loginDays);

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onDays(const Value& reply);
  void onSigned(const MonthlyLoginRewardVO& day);
  void onOffer(const Value& offer);
  void onGifts(const Value& reply);
  void onGift(int id);

  std::vector<Ref<MonthlyLoginRewardVO>> days_;
  int lastSignDay_ = 0, hasPreSignTimes_ = 0;
  bool isCanSignForFree_ = false;
  std::set<int> gifts_;  // that have been claimed
  int hasLoginDays_ = 0;
};
