#pragma once
#include "model/table/Table.h"

// Servers fall into three districts. What an opponent of the coach matches may leave behind depends on it.
struct CommonTranscriptDropVO : Record {
  static constexpr TableForm table{"commonTranscriptDropInfo", "", Form::perRow};
  int id = 0;
  std::string transcriptName;
  int transcriptId = 0;  // the opponent
  int district = 0;
  std::string goods;
  int goodsId = 0, goodsNumber = 0, maxDropProbability = 0, minDropProbability = 0;
  Fields fields() const override {
    FIELDS(id, transcriptName, transcriptId, district, goods, goodsId, goodsNumber, maxDropProbability,
           minDropProbability);
  }
};

struct DropDescription : Record {
  static constexpr TableForm table{"dropDescriptionInfo", "", Form::perRow};
  int id = 0;
  int kind = 0;  // the district
  std::string descripe;
  Fields fields() const override { FIELDS(id, kind, descripe); }
};

namespace CommonTranscriptDropInfoCache {
int districtOf(const std::string& serverCode);  // 1 to 3
// In the manager's own district.
std::vector<Ref<CommonTranscriptDropVO>> getRewardByPveTeamId(int pveTeamId);
}  // namespace CommonTranscriptDropInfoCache

namespace DropDescriptionInfo {
inline Ref<DropDescription> GetDropDescriptionByKind(int kind) { return rowBy<&DropDescription::kind>(kind); }
}  // namespace DropDescriptionInfo
