#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"

// A cell of the bag in a grid: an item, and how many of it. The pack brings "spr_ware_icon_box", and the clip that lies
// around the chosen cell.
class ItemCell : public ListRow {
 public:
  explicit ItemCell(Ref<LayoutPack> pack, std::string sign = "");  // before the number
  void setData(const Value& cell) override;
  void setSelected(bool selected) override;

 private:
  const Ref<LayoutPack> pack_;
  const std::string sign_;
  const Ref<Container> icon_;
  Ref<Node> choice_;
};

namespace Quick {
// An item and a number in any box with "imgIcon" and "numTf".
void showItem(const Container& iconBox, int itemId, const std::string& number);
}  // namespace Quick
