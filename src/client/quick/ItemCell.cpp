/*
 * Draws an item of the bag with its number as a button in a list, and lays a clip over it while it
 * is chosen. Quick::showItem() does the filling and works on other boxes too.
 */
#include "quick/ItemCell.h"

#include "model/wire/MyBagDTO.h"
#include "quick/icons.h"

// `icon_` is made from `pack_`, not from the parameter, which has been moved from by then.
ItemCell::ItemCell(Ref<LayoutPack> pack, std::string sign)
    : pack_(std::move(pack)), sign_(std::move(sign)), icon_(pack_->createSprite("spr_ware_icon_box")) {
  auto image = icon_->child<Image>("imgIcon");  // what glows around it takes no room
  setWidth(image->width());
  setHeight(image->height());
  add(make<Button>(icon_));
}

void ItemCell::setData(const Value& cell) {
  ListRow::setData(cell);
  if (auto stack = cell.record<MyBagDTO>())
    Quick::showItem(*icon_, stack->itemXmlId, sign_ + std::to_string(stack->amount));
}

void ItemCell::setSelected(bool selected) {
  ListRow::setSelected(selected);
  // The old clip goes first, so choosing a cell twice doesn't stack two.
  if (choice_) choice_->dispose();
  choice_ = selected ? add(pack_->createClip("mc_daoju_xuanzhong_xiaoguo")) : nullptr;
  if (choice_) choice_->touchable = false;
}

void Quick::showItem(const Container& iconBox, int itemId, const std::string& number) {
  replaceIcon(iconBox, itemId);
  iconBox.child<TextField>("numTf")->text = number;
}
