/*
 * Fills one row of the shop from a ShopDTO. Both kinds of row share the icon, name, price and
 * coin; the sprite chosen in the constructor decides the rest, since only a row with an "ownNum"
 * field shows the owned count, and others get the gift bag's condition, remaining purchases and
 * time.
 */
#include "module/shop/ShopItemRender.h"

#include "model/Bag.h"
#include "model/ItemInfoCache.h"
#include "quick/SharedPacks.h"
#include "quick/icons.h"
#include "utils/format.h"

ShopItemRender::ShopItemRender(const LayoutPack& pack, const std::string& sprite)
    : content_(add(pack.createSprite(sprite))) {
  content_->child<Container>("iconBox")->child<TextField>("numTf")->text = "";
  content_->child<TextField>("nameTf")->shrink = true;
  content_->child<TextField>("priceTf")->fitOneLine();
}

void ShopItemRender::setData(const Value& value) {
  ListRow::setData(value);
  auto offer = value.record<ShopDTO>();
  if (!offer) return;
  // exchange stores the new id and returns the former, so a refresh of the same item, as in each
  // tick of the countdown, keeps its icon.
  if (std::exchange(itemId_, offer->itemXmlId) != offer->itemXmlId)
    Quick::replaceIcon(*content_->child<Container>("iconBox"), itemId_);
  auto item = ItemInfoCache::getItemVOById(offer->itemXmlId);
  content_->child<TextField>("nameTf")->text = item ? item->name : "";
  content_->child<TextField>("priceTf")->text = std::to_string(offer->getActualPrice());
  // Only the texture is taken over, so the coin keeps its place in the layout.
  content_->child<Image>("coinIcon")->texture = Quick::domainPack().createImage(offer->coinImgName())->texture;
  if (auto owned = content_->findChild<TextField>("ownNum"))
    owned->text = "持有数：" + std::to_string(the<Bag>().count(offer->itemXmlId));
  else
    showGiftBag(*offer);
}

void ShopItemRender::showGiftBag(const ShopDTO& bag) {
  constexpr int second = 1000;
  // A negative leftCount means no limit.
  std::string count = bag.leftCount < 0 ? "无限" : std::to_string(bag.leftCount);
  content_->child<TextField>("buyCondition")->text = "购买条件：" + bag.buyCondition;
  content_->child<TextField>("leftBuyTimes")->text = "剩余购买次数:" + count;
  // 5000 ms gives 4 and 5999 also gives 4; anything below 2000 gives 0, and max keeps the result
  // from going negative.
  int full = std::max(0, bag.leftTime - second) / second;  // the one that runs doesn't count
  content_->child<TextField>("remainTime")->text = "剩余时间：" + StringUtil::formatTime(full);
}
