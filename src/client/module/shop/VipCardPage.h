#pragma once
#include "layout/LayoutSprite.h"

class ShopMediator;

// Up to three cards below one another, and beside them what the chosen one is.
class VipCardPage {
 public:
  VipCardPage(ShopMediator& mediator, Ref<LayoutSprite> body);
  void show();

 private:
  void choose(int card);
  void buy();

  ShopMediator& shop_;
  const Ref<LayoutSprite> body_;
  int chosen_ = 0;
};
