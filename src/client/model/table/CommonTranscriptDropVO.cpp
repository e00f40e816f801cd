/*
 * Derives a district from a server code and keeps only the drops of that district.
 */
#include "model/table/CommonTranscriptDropVO.h"

#include "base/Number.h"
#include "model/Manager.h"

int CommonTranscriptDropInfoCache::districtOf(const std::string& serverCode) {
  // The remainder lies between -2 and 2, so its absolute value plus 1 stays within 1 to 3: code
  // "7" gives 2.
  return std::abs(number::toInt(serverCode) % 3) + 1;
}

std::vector<Ref<CommonTranscriptDropVO>> CommonTranscriptDropInfoCache::getRewardByPveTeamId(int pveTeamId) {
  // This has to be a copy, as the filter below removes elements from it.
  auto drops = rowsBy<&CommonTranscriptDropVO::transcriptId>(pveTeamId);
  int district = districtOf(Quick::roleVO() ? Quick::roleVO()->atServer : "");
  std::erase_if(drops, [district](const auto& drop) { return drop->district != district; });
  return drops;
}
