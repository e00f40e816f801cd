#include "model/table/TitleVO.h"

#include "model/table/DescriptionInfo.h"
#include "utils/texts.h"

std::string TitleVO::getDescriptionStr() const { return DescriptionInfoCache::getDescriptionStringById(description); }

std::string TitleVO::getEffectStr() const {
  // The text is looked up first, since the values of `reward` are put into it and not into its
  // key.
  return Quick::replaceDescriptionValue(DescriptionInfoCache::getDescriptionStringById(effect), reward);
}

std::string TitleInfoCache::getTitleNameById(int id) {
  auto title = getById(id);
  return title ? title->name : "无";
}

int TitleInfoCache::getTitleQualityById(int id) {
  auto title = getById(id);
  return title ? title->quality : 1;
}
