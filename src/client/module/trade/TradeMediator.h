#pragma once
#include <deque>
#include <map>

#include "model/wire/TradeVO.h"
#include "runtime/BaseMediator.h"

class TradeView;

// The auction market. Its lists are asked for when they are first looked at, kept while the screen is open, and asked
// for again once something has changed in them.
class TradeMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;

  using Auctions = Ref<std::vector<Ref<TradeVO>>>;
  Auctions auctions(int command);                    // what that command lists; null when it has to be asked first
  void search(int kind, int position, int quality);  // 0: all

  void offer(int itemId, int count, int minPrice, int maxPrice);
  void bid(const TradeVO& auction, int price);
  void cancelOffer(const TradeVO& auction);
  void cancelBid(const TradeVO& auction);

  Ref<BaseView> createView() override;
  void onRegister() override;
  std::vector<SocketInterest> listSocketInterests() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void onMyBids(std::vector<Ref<TradeVO>> auctions);
  void onMyOffers(std::vector<Ref<TradeVO>> auctions);
  void onMarket(std::vector<Ref<TradeVO>> auctions);
  void onOffered(Ref<TradeVO> auction);
  void onBid(Ref<TradeVO> auction);
  void onCancelled();
  void onRefused();
  void keep(int command, std::vector<Ref<TradeVO>> auctions);
  void change(int command, int id, const Ref<TradeVO>& auction);  // in that list; null takes it out
  void forget(int command);
  TradeView& market() const;

  std::map<int, Auctions> lists_;  // by the command that asks for them
  struct Cancellation {
    int list, id;
  };
  std::deque<Cancellation> cancelled_;  // unanswered, in order: an answer doesn't say which one it was
  std::string bidOn_;                   // the tab
  bool offering_ = false;               // until the answer: a second tap would put up a second lot
};
