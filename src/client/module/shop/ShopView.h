#pragma once
#include "components/Components.h"
#include "module/shop/GiftBagDialog.h"
#include "module/shop/VipCardPage.h"
#include "quick/AmountDialog.h"
#include "runtime/BaseView.h"

// Three tabs: wares, of which one buys as many as one likes; gift bags, for a while; VIP cards.
class ShopView : public BaseView {
 public:
  explicit ShopView(ShopMediator& mediator);

  void showWares();
  void updateWares();  // the same ones, as they stand now
  void showGiftBags();
  void updateGiftBags();
  void showVipCards() { vipCards_.show(); }

 private:
  void updateContainer(const std::string& tab) override;
  Ref<WidgetList> listFor(const std::string& body, const std::string& row);
  void countDown();
  void onTriggered(const Ref<Node>& target);
  void buyWare(const ShopDTO& offer);
  void openGiftBag(const ShopDTO& offer);

  ShopMediator& shop_;
  const Ref<WidgetList> wares_, giftBags_;
  VipCardPage vipCards_;
  std::unique_ptr<AmountDialog> purchase_;
  std::unique_ptr<GiftBagDialog> contents_;
};
