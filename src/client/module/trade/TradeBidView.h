/*
 * Keeps the auction given to show, so that onOk can bid the entered price on it.
 */
#pragma once
#include "module/trade/TradeDialog.h"

// Asks what to bid.
class TradeBidView : public TradeDialog {
 public:
  explicit TradeBidView(TradeMediator& mediator);
  void show(Ref<TradeVO> auction);

 private:
  void onOk() override;

  const Ref<TextInput> price_;
  Ref<TradeVO> auction_;
};
