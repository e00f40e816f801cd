#pragma once
#include "model/PlayerVO.h"
#include "model/table/PlayerLevelUpInfo.h"
#include "model/table/PlayerRecruitInfo.h"
#include "model/table/PlayerSearchInfo.h"
#include "model/table/PlayerStarCardInfo.h"
#include "model/wire/PlayerDTO.h"
#include "model/wire/RecruitPlayerDTO.h"

namespace PlayerStatic {
constexpr int stranger = 10001;  // stands for a player whom nobody knows

inline Ref<PlayerVO> getPlayerById(int id) { return rowBy<&PlayerVO::id>(id); }
std::vector<Ref<PlayerVO>> getPlayersByIds(const std::vector<int>& ids);  // those that there are

// What the server says about one of the manager's players, onto the shared object; null when nobody knows him.
Ref<PlayerVO> updatePlayerVoByDto(const PlayerDTO& player);
Ref<PlayerVO> updatePlayerVoByRecruitPlayerDto(const RecruitPlayerDTO& player);
// A clone, as another manager has him: without what this one has made of him, and with the stars and skills of the
// other's record, if it is known. His level is the caller's to set.
Ref<PlayerVO> asOthersHaveHim(const PlayerVO& known, const PlayerDTO* record = nullptr);

inline Ref<PlayerSkillVO> getPlayerSkillById(int id) { return rowBy<&PlayerSkillVO::id>(id); }
std::vector<PlayerSkillVO> skillsOf(const std::vector<Ref<PlayerSkillDTO>>& skills);  // those that there are
// The first skills, as many as there are star levels, of a position.
std::vector<Ref<PlayerSkillVO>> getPlayerSkillByPlayerConcretePositionAndStarLevel(int position, int starLevel);
Ref<SkillLevelInfo> getSkillLevelInfoBySKillIdAndLevel(int skillId, int level);
int getSkillMaxLevelBySkillId(int skillId);

Ref<PlayerLevelUpInfo> getPlayerPropertyAddValueByLevelType(int level, int quality);  // all zero when there is none
// His experience within the level.
struct LevelProgress {
  int now, whole;
  double ratio;
};
LevelProgress levelProgress(const PlayerVO& player);
Ref<PlayerSearchInfo> getPlayerSearchInfoByRoleLevelAndSearchType(int roleLevel, int searchType = 1);
Ref<PlayerRecruitInfo> getPlayerRecruitInfoByQuality(int quality, int line);
Ref<PlayerStarCardInfo> getPlayerStarCardByQualityAndPosition(int quality, int line);

std::string num2PlayerPropertyName(int attribute);
std::string getPlayerPropertyEffectDes(const std::string& bonuses);  // "1:10;7:5" in words
}  // namespace PlayerStatic
