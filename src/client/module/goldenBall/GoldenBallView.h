/*
 * Declares the view that lists the proxy's offers and passes taps on their buttons back to it as
 * exchanges.
 */
#pragma once
#include "components/Components.h"
#include "module/goldenBall/GoldenBallProxy.h"
#include "runtime/BaseView.h"

// Players and items for golden balls, on three tabs.
class GoldenBallView : public BaseView {
 public:
  explicit GoldenBallView(BaseMediator& mediator);

 private:
  void fill();
  void selectTab(int tab);
  void showCount();
  void onExchanged(const GoldBallExchangeVO& offer);
  void onTap(const Node& target);
  void onOfferTap(const std::string& name, const GoldBallExchangeVO& offer);
  GoldenBallProxy& proxy() const;

  // Made in the constructor, before the first fill, which already uses it.
  Ref<WidgetList> list_;
};
