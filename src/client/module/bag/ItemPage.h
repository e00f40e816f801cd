#pragma once
#include "layout/Stepper.h"
#include "module/bag/BagPage.h"
#include "module/bag/SellDialog.h"

// What an item is; it can be used, and sold.
class ItemPage : public BagPage {
 public:
  ItemPage(BaseMediator& mediator, const Ref<LayoutSprite>& page);

 private:
  void show() override;
  void onTriggered(const std::string& button) override;
  void showCount();
  void use();

  Stepper count_;
  std::unique_ptr<SellDialog> sale_;
};
