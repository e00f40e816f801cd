#pragma once
#include "layout/Stepper.h"
#include "model/wire/MyBagDTO.h"
#include "module/trade/TradeDialog.h"

// Puts something from the bag up for auction.
class MySellView : public TradeDialog {
 public:
  explicit MySellView(TradeMediator& mediator);
  void fill();    // with what the bag has now
  void update();  // the same, while something is being entered

 private:
  void onOk() override;
  void choose();
  void showCount();

  Ref<WidgetList> wares_;
  const Ref<TextInput> minPrice_, maxPrice_;
  Stepper count_;
  Ref<MyBagDTO> cell_;  // null when there is nothing to sell
};
