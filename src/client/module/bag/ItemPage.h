#pragma once
#include "layout/Stepper.h"
#include "module/bag/BagPage.h"
#include "quick/AmountDialog.h"

// What an item is; it can be used, and sold.
class ItemPage : public BagPage {
 public:
  ItemPage(BaseMediator& mediator, const Ref<Container>& page);

 private:
  void show() override;
  void onTriggered(const std::string& button) override;
  void showCount();
  void sell();
  void use();

  Stepper count_;
  std::unique_ptr<AmountDialog> sale_;
};
