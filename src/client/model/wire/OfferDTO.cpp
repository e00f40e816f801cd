/*
 * Gives the name and picture of the coin that pays for an offer.
 */
#include "model/wire/OfferDTO.h"

#include "model/ItemInfoCache.h"

std::string OfferDTO::coinTypeStr() const {
  auto coin = ItemInfoCache::getItemVOById(coinType);
  return coin ? coin->name : "";
}

std::string OfferDTO::coinImgName() const {
  switch (coinType) {
    case ItemVO::DIAMOND:
      return "img_diamond";
    case ItemVO::POINTS:
      return "img_jifen";
    // Every coin without a case of its own gets the gold picture.
    default:
      return "img_gold";
  }
}
