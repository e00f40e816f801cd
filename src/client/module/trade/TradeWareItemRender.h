#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"

// A cell of the bag that can be sold.
class TradeWareItemRender : public WidgetItemRenderer {
 public:
  explicit TradeWareItemRender(Ref<LayoutPack> pack);
  void setData(const Value& cell) override;
  void setSelected(bool selected) override;

 private:
  const Ref<LayoutPack> pack_;
  const Ref<LayoutSprite> icon_;
  Ref<Node> choice_;
};
