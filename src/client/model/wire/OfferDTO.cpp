#include "model/wire/OfferDTO.h"

#include "model/ItemInfoCache.h"

std::string OfferDTO::coinTypeStr() const {
  auto coin = ItemInfoCache::getItemVOById(coinType);
  return coin ? coin->name : "";
}

std::string OfferDTO::coinImgName() const {
  return coinType == ItemVO::DIAMOND ? "img_diamond" : coinType == ItemVO::POINTS ? "img_jifen" : "img_gold";
}
