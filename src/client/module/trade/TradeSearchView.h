#pragma once
#include "module/trade/TradeDialog.h"

// Three filters for the market, each chosen from a drop-down.
class TradeSearchView : public TradeDialog {
 public:
  explicit TradeSearchView(TradeMediator& mediator);
  void open();

 private:
  void onOk() override;
  void drop(int filter);
  void choose(int option);

  const Ref<Container> dropDown_;
  const Ref<WidgetList> options_;
  int dropped_ = 0;  // whose options are shown
  int chosen_[3] = {};
};
