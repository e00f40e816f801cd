/*
 * Maps some icon numbers to picture names and completes an item's description after loading.
 */
#include "model/table/ItemVO.h"

#include "base/Text.h"
#include "model/table/DescriptionInfo.h"

std::string ItemVO::iconName() const {
  if (icon == "1") return "img_gold";
  if (icon == "2") return "img_diamond";
  if (icon == "4") return "img_jifen";
  if (icon == "6") return "img_1005";
  return icon;
}

void ItemVO::onLoaded() {
  if (type == 2000) return;  // those bring their text
  // The id is overwritten with its text, so a second call would take that text for an id.
  description = DescriptionInfoCache::getDescriptionStringById(description);
  description = text::replaceFirst(description, "#d", std::to_string(value));
}
