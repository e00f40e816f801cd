/*
 * Brings together the row types of the program's tables and reads them in one go. readAllTables
 * hands its list of types to readTables, which asks for the rows of each and answers with a map
 * from table name to row count. A caller can thus check for empty tables and compare the names
 * with the files in a folder.
 */
#pragma once
#include "model/CoachStatic.h"
#include "model/FormationStatic.h"
#include "model/ItemInfoCache.h"
#include "model/PlayerStatic.h"
#include "model/TeamStatic.h"
#include "model/table/AchieTypeVO.h"
#include "model/table/AchievementVO.h"
#include "model/table/ActionConfig.h"
#include "model/table/ActivityVO.h"
#include "model/table/CityInfo.h"
#include "model/table/CoachInfo.h"
#include "model/table/ComboVO.h"
#include "model/table/CommonTranscriptDropVO.h"
#include "model/table/DescriptionInfo.h"
#include "model/table/DiamondBuyingInfo.h"
#include "model/table/DiamondUpInfo.h"
#include "model/table/GuessBetInfo.h"
#include "model/table/GuideCfgVO.h"
#include "model/table/JoinConditionLibInfo.h"
#include "model/table/LevelInfoItemCfg.h"
#include "model/table/MatchTypeVO.h"
#include "model/table/PlayFansInfo.h"
#include "model/table/PlayerBreakUpInfo.h"
#include "model/table/PlayerBuffInfo.h"
#include "model/table/PlayerStarLevelUpInfo.h"
#include "model/table/PlayerStarLevelUpProbabilityInfo.h"
#include "model/table/PriviewGiftInfo.h"
#include "model/table/RewardLibInfo.h"
#include "model/table/TacticsBookVO.h"
#include "model/table/TacticsVO.h"
#include "model/table/TeamUnlockConfig.h"
#include "model/table/TipsInfo.h"
#include "model/table/TitleVO.h"
#include "model/table/TrainingNumberInfo.h"
#include "model/table/VipInfo.h"
#include "model/table/WorldRewardVO.h"

// Reads the tables of these rows; answers how many rows there are in each.
template <class... Row>
std::map<std::string, size_t> readTables() {
  // The pack expands to one pair per type, so a row type needs a static member table with a name.
  // The map keeps one entry per name: of two types with the same table name, just the first count
  // would remain.
  return {{std::string(Row::table.name), rows<Row>().size()}...};
}

// A new table needs its row type in this list and a header that declares it; some types, such as
// WeatherInfo, come in through the other headers. The content test reports a file in the table
// folder whose name is missing from the result.
inline std::map<std::string, size_t> readAllTables() {
  return readTables<FormationVO, StanceInfo, FormationCoordinateVO, AttackRoutineInfo, TeamVO, PlayerVO, PlayerSkillVO,
                    PlayerLevelUpInfo, ActionConfig, SpecialFrame, WeatherInfo, CoachInfo, TrainerlevelInfo,
                    CoachQualityInfo, TrainerInfo, CompositionInfo, DescriptionInfo, ItemVO, ItemLibVO, TipsInfo,
                    TitleVO, GuideCfgVO, CityInfo, PlayerStarLevelUpInfo, PlayerStarLevelUpProbabilityInfo,
                    SkillLevelInfo, PlayerBreakUpInfo, PlayerSearchInfo, PlayerRecruitInfo, PlayerStarCardInfo,
                    GrassLevelUpInfo, ExperienceUpInfo, TrainingNumberInfo, ComboVO, TeamAchievementInfo,
                    PlayerBuffInfo, TeamUnlockConfig, TacticsVO, TacticsBookVO, TacticsBookLevelVO, TrainerComboInfo,
                    CoachSkillLevelInfo, PveTeamInfo, LevelInfoItemCfg, VipInfo, VipLevelInfo, MatchTypeVO,
                    JoinConditionLibInfo, PlayFansInfo, GuessBetInfo, GuessBetRewardVO, GuessQuestionTimeSettingVO,
                    WorldRewardVO, RewardLibInfo, CommonTranscriptDropVO, DropDescription, DiamondBuyingInfo,
                    DiamondUpInfo, PriviewGiftInfo, AchieTypeVO, AchievementVO, ActivityVO>();
}
