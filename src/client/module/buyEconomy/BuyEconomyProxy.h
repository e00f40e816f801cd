#pragma once
#include <map>

#include "runtime/BaseProxy.h"

// What gold, points and stamina cost in diamonds, and how often they can still be bought today. They are the items
// `ItemVO::GOLD`, `POINTS` and `STAMINA`.
class BuyEconomyProxy : public BaseProxy {
 public:
  static constexpr Notification<> OFFERS{"GET_TODAY_BUY_NUM_OK"};
  static constexpr Notification<> BOUGHT{"BUY_ECONOMY_OK"};  // what it announces
  BuyEconomyProxy() : BaseProxy("BuyEconomyProxy") {}

  struct Offer {
    int bought = 0;  // today
    int price = 0, amount = 0;
    int most = 0;  // purchases a day
  };
  const Offer& offer(int currency) { return offers_[currency]; }  // all 0 before the server has told
  void buy(int currency);

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onOffers(const std::vector<std::vector<int>>& rows);
  void onGold(int nextPrice);
  void onPoints();
  void onStamina(int nextPrice);
  void onBought(Offer& offer);

  std::map<int, Offer> offers_;
  int offersOf_ = 0;  // the day, as YYYYMMDD
};
