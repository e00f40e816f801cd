#pragma once
#include "layout/nodes.h"

class ShopMediator;

// Up to three cards below one another, and beside them what the chosen one is.
class VipCardPage {
 public:
  VipCardPage(ShopMediator& mediator, Ref<Container> body);
  void show();

 private:
  void choose(int card);
  void buy();

  ShopMediator& shop_;
  const Ref<Container> body_;
  int chosen_ = 0;
};
