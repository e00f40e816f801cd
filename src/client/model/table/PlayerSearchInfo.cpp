/*
 * Turns a search's level and qualities into text for display.
 */
#include "model/table/PlayerSearchInfo.h"

#include "model/PlayerVO.h"

std::string PlayerSearchInfo::getSearchLevelStr() const {
  static constexpr const char* names[] = {"初级搜索", "中级搜索", "高级搜索", "顶级搜索", "S级搜索"};
  // Level 1 takes names[0]; a level outside 1 to 5 gives an empty string instead of reading past
  // the array.
  return searchLevel >= 1 && searchLevel <= 5 ? names[searchLevel - 1] : "";
}

std::string PlayerSearchInfo::getPlayerQualityStr() const {
  std::string letters;
  for (int quality : playerQuality.values) letters += PlayerVO::qualityLetter(quality) + " ";
  return letters;
}
