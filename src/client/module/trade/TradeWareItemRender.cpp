/*
 * Draws a bag cell as a button with the item's icon and amount, and lays a selection clip over it
 * while it is chosen.
 */
#include "module/trade/TradeWareItemRender.h"

#include "model/wire/MyBagDTO.h"
#include "quick/icons.h"

// The icon is made from the member, since the parameter has been moved from by then.
TradeWareItemRender::TradeWareItemRender(Ref<LayoutPack> pack)
    : pack_(std::move(pack)), icon_(pack_->createSprite("spr_ware_icon_box")) {
  auto image = icon_->child<Image>("imgIcon");  // what glows around it takes no room
  setWidth(image->width());
  setHeight(image->height());
  add(make<Button>(icon_));
}

void TradeWareItemRender::setData(const Value& value) {
  WidgetItemRenderer::setData(value);
  auto cell = value.record<MyBagDTO>();
  if (!cell) return;
  Quick::replaceIcon(*icon_, cell->itemXmlId);
  icon_->child<TextField>("numTf")->text = "x" + std::to_string(cell->amount);
}

void TradeWareItemRender::setSelected(bool selected) {
  WidgetItemRenderer::setSelected(selected);
  // The old clip goes first, so repeated selection never stacks two.
  if (choice_) choice_->dispose();
  choice_ = selected ? add(pack_->createClip("mc_daoju_xuanzhong_xiaoguo")) : nullptr;
  // Taps must pass through to the button beneath.
  if (choice_) choice_->touchable = false;
}
