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
  void changeRow(int index, const Ref<TradeVO>& auction);  // null takes it out
  void closeBidding();
  void awaitSearch();
  void offered() { sell_->fill(); }
  void updateWares();
  void updateTradePoint();
  bool shows(int command) const { return command == listed_; }
  const std::string& tab() const { return tab_; }

 private:
  void updateContainer(const std::string& tab) override;
  void updateButtons();
  void onTriggered(const Node& target);
  Ref<TradeVO> chosen() const { return list_->selectedItem().record<TradeVO>(); }

  TradeMediator& trade_;
  const Ref<WidgetList> list_;
  const Ref<MySellView> sell_;
  const Ref<TradeBidView> bid_;
  const Ref<TradeAPriceView> purchase_;
  const Ref<TradeSearchView> search_;
  std::string tab_;
  int listed_ = 0;  // the command whose list belongs under the tab
};
