#pragma once
#include "layout/LayoutPack.h"
#include "model/table/ItemVO.h"
#include "model/wire/ShopDTO.h"

// What is in a gift bag, and what it costs. It goes with whoever holds it.
class GiftBagDialog {
 public:
  GiftBagDialog(const LayoutPack& pack, const std::string& title, const ItemVO& bag, const ShopDTO& offer,
                std::function<void()> buy);
  ~GiftBagDialog() { ui_->dispose(); }

 private:
  void fill(const LayoutPack& pack, int library);

  const Ref<Container> ui_;
};
