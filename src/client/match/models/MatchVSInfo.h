#pragma once
#include <map>

#include "codec/Xml.h"
#include "model/wire/MatchExtraDataVO.h"
#include "model/wire/MatchSkillVO.h"

namespace match {
// The header of a match: who meets whom, with which skills of their coaches. A side is 1 at home, 2 away, 0 neither.
struct MatchVSInfo {
  int64_t matchId = 0;
  int matchType = 0, weatherType = 0;
  int64_t homeRoleId = 0, awayRoleId = 0;
  int homeTeamXmlId = 0, awayTeamXmlId = 0;
  std::string homeTeamName, awayTeamName, homeTeamEmblem, awayTeamEmblem;
  double homeOriginalTeamPower = 0, awayOriginalTeamPower = 0;
  int m101 = 0, m102 = 0, m103 = 0;  // the sounds of loading, line-up reveal and walk-out; 0 none
  std::vector<std::string> homeGroupSkillIds, awayGroupSkillIds;
  int homeCoachId = 0, awayCoachId = 0, homeRewardPercent = 0, awayRewardPercent = 0;
  std::vector<Ref<MatchSkillVO>> homeSkills, awaySkills;
  std::map<int, std::vector<Ref<MatchExtraDataVO>>> extraDatas;  // skills, items and cheers by their frame

  // What the server tells at the end
  int hostScore = 0, awayScore = 0, totalFrame = 0;
  Value statisticsData;

  int getTypeByRoleId(int64_t roleId) const { return roleId == homeRoleId ? 1 : roleId == awayRoleId ? 2 : 0; }
  int myRoleType() const;
  const std::vector<Ref<MatchSkillVO>>& skillsOf(int side) const;
  const std::vector<Ref<MatchSkillVO>>& mySkills() const { return skillsOf(myRoleType()); }
  Ref<MatchSkillVO> getMatchSkill(int skillId, int side) const;  // null when that side hasn't got it

  // What the match screen offers in a match of this type
  bool showTeam() const;
  bool showSkill() const { return showTeam(); }
  bool showGuess() const;
};

// Reads a package's "_Start.xml". Only a recorded match takes its events from there.
MatchVSInfo parseMatchStartData(const XmlElement& game, bool recorded);
MatchVSInfo placeholderHeader(bool recorded);  // for a match whose packages have none

Ref<MatchSkillVO> getNpcMatchSkill(int skillId);  // only the id is set when no trainer has it
}  // namespace match
