#pragma once
#include "module/trade/MySellView.h"
#include "module/trade/TradeAPriceView.h"
#include "module/trade/TradeBidView.h"
#include "module/trade/TradeSearchView.h"
#include "runtime/BaseView.h"

// Four tabs over one list of auctions, and what can be done with the chosen one.
class TradeView : public BaseView {
 public:
  explicit TradeView(TradeMediator& mediator);

  void updateListData(const TradeMediator::Auctions& auctions);
  void updateAuction(const Ref<TradeVO>& auction);  // somebody's bid has been taken, or he has bought it
  void removeAuction(int id);
  void offered() { sell_->fill(); }
  void updateWares();
  void updateTradePoint();
  bool showsMyBids() const;

 private:
  void updateContainer(const std::string& tab) override;
  void updateButtons();
  void onTriggered(const Node& target);
  int indexOf(int id) const;  // −1 when it isn't listed
  Ref<TradeVO> chosen() const { return list_->selectedItem().record<TradeVO>(); }

  TradeMediator& trade_;
  const Ref<WidgetList> list_;
  const Ref<MySellView> sell_;
  const Ref<TradeBidView> bid_;
  const Ref<TradeAPriceView> purchase_;
  const Ref<TradeSearchView> search_;
  std::string tab_;
};
