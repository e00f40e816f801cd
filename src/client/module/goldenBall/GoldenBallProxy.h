#pragma once
#include "model/wire/GoldBallExchangeVO.h"
#include "runtime/BaseProxy.h"

// What the server offers for golden balls. The offers are kept while the screen is open.
class GoldenBallProxy : public BaseProxy {
 public:
  static constexpr Notification<> UPDATE{"GoldenBallProxy_UPDATE"};
  static constexpr Notification<GoldBallExchangeVO> UPDATE_ONE{"GoldenBallProxy_UPDATE_ONE"};  // it was exchanged
  enum Tab { hotPlayers = 1, players, items };
  GoldenBallProxy() : BaseProxy("GoldenBallProxy") {}

  std::vector<Ref<GoldBallExchangeVO>> offersOf(int tab) const;
  void exchange(int64_t offerId);

  void connection(const OpenBody& body) override;
  void mediatorClose() override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onOffers(std::vector<Ref<GoldBallExchangeVO>> offers);
  void onExchanged(const Value& answer);

  std::vector<Ref<GoldBallExchangeVO>> offers_;
};

int goldenBalls();  // in the bag
bool offersItem(const GoldBallExchangeVO& offer);
std::string offerName(const GoldBallExchangeVO& offer);  // empty when the tables don't know what it offers
