#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"

// A cell of the bag: an item, and how many of it.
class BagItemRender : public WidgetItemRenderer {
 public:
  explicit BagItemRender(Ref<LayoutPack> pack);
  void setData(const Value& cell) override;
  void setSelected(bool selected) override;

  static void show(const LayoutSprite& iconBox, int itemId, int count);  // the same elsewhere on the screen

 private:
  const Ref<LayoutPack> pack_;
  const Ref<LayoutSprite> icon_;
  Ref<Node> choice_;
};
