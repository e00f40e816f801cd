#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "model/wire/ShopDTO.h"

// An offer: a ware and how many the manager has of it, or a gift bag and until when it can be had.
class ShopItemRender : public ListRow {
 public:
  ShopItemRender(const LayoutPack& pack, const std::string& sprite);
  void setData(const Value& item) override;

 private:
  void showGiftBag(const ShopDTO& bag);

  const Ref<Container> content_;
  int itemId_ = 0;  // whose icon is there
};
