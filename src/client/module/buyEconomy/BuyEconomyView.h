#pragma once
#include "layout/SliderBlock.h"
#include "module/buyEconomy/BuyEconomyProxy.h"
#include "runtime/BaseView.h"

// What a purchase brings and costs. Its switch lets gold and stamina be bought without this question until tomorrow.
class BuyEconomyView : public BaseView {
 public:
  explicit BuyEconomyView(BaseMediator& mediator);
  void fill();
  void release() override;

 private:
  BuyEconomyProxy& proxy() const;

  const int currency_;
  SliderBlock silenced_;
};
