/*
 * Draws one bag cell from a MyBagDTO: the item's icon, its amount, and a clip over it while it is
 * chosen. Its size is that of the inner image, so the glow may reach over the neighbours.
 */
#include "module/bag/BagItemRender.h"

#include "model/wire/MyBagDTO.h"
#include "quick/icons.h"

BagItemRender::BagItemRender(Ref<LayoutPack> pack)
    : pack_(std::move(pack)), icon_(pack_->createSprite("spr_ware_icon_box")) {
  auto image = icon_->child<Image>("imgIcon");  // what glows around it takes no room
  setWidth(image->width());
  setHeight(image->height());
  add(make<Button>(icon_));
}

void BagItemRender::setData(const Value& cell) {
  WidgetItemRenderer::setData(cell);
  if (auto stack = cell.record<MyBagDTO>()) show(*icon_, stack->itemXmlId, stack->amount);
}

void BagItemRender::setSelected(bool selected) {
  WidgetItemRenderer::setSelected(selected);
  // The old clip goes first, so that choosing a cell twice does not stack two.
  if (choice_) choice_->dispose();
  choice_ = selected ? add(pack_->createClip("mc_daoju_xuanzhong_xiaoguo")) : nullptr;
  if (choice_) choice_->touchable = false;
}

void BagItemRender::show(const LayoutSprite& iconBox, int itemId, int count) {
  Quick::replaceIcon(iconBox, itemId);
  iconBox.child<TextField>("numTf")->text = std::to_string(count);
}
