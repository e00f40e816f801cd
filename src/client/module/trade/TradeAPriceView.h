#pragma once
#include "module/trade/TradeDialog.h"

// Buys at once for the price that the seller has set.
class TradeAPriceView : public TradeDialog {
 public:
  explicit TradeAPriceView(TradeMediator& mediator) : TradeDialog(mediator, "spr_aprice_ui") {}
  void show(Ref<TradeVO> auction);

 private:
  void onOk() override;

  Ref<TradeVO> auction_;
};
