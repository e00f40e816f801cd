/*
 * Looks up a text by its id; an unknown id gives an empty text.
 */
#include "model/table/DescriptionInfo.h"

std::string DescriptionInfoCache::getDescriptionStringById(const std::string& id) {
  auto& row = rowBy<&DescriptionInfo::id>(id);
  return row ? row->description : "";
}
