#include "model/table/ComboVO.h"

#include "model/table/DescriptionInfo.h"
#include "utils/quick/texts.h"

std::string ComboVO::getDescriptionStr() const {
  return Quick::replaceDescriptionValue(DescriptionInfoCache::getDescriptionStringById(description), reward.text);
}
