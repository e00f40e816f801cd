#pragma once
#include "layout/LayoutPack.h"
#include "layout/Stepper.h"

// Asks how many of an item to buy or to sell, and tells what they cost or bring: the sprite "spr_alert_ui" of a pack.
// It goes with whoever holds it.
class AmountDialog {
 public:
  struct Trade {
    int itemId = 0;
    std::string title;    // what is done with it
    int first = 1, most;  // of them
    double price = 0;     // of one
    std::string currency;
    std::string owned;  // on the icon
  };
  AmountDialog(const LayoutPack& pack, Trade trade, std::function<void(int count)> agreed);
  ~AmountDialog() { ui_->dispose(); }

 private:
  void showCount();

  const Ref<Container> ui_, amounts_;
  const Trade trade_;
  Stepper count_;
};
