/*
 * Builds a match's header and answers questions about its two sides. The header is read from XML
 * by parseMatchStartData or made up by placeholderHeader; both get their skills through
 * coachSkill, which takes the trainer table's data by way of getNpcMatchSkill. Events are grouped
 * by frame and kept for recorded matches alone. Lookups start from a side: a role id gives 1, 2 or
 * 0, and skillsOf turns that into a list.
 */
#include "match/models/MatchVSInfo.h"

#include "base/Text.h"
#include "match/models/attributes.h"
#include "model/Dynamic.h"
#include "model/table/MatchTypeVO.h"
#include "model/table/TrainerInfo.h"

namespace match {
namespace {
// An id without a trainer row becomes SKILL_1000 and its level is replaced by 1 as well, so the
// returned skill can have another id than the one asked for.
Ref<MatchSkillVO> coachSkill(int id, int level) {
  if (!rowBy<&TrainerInfo::id>(id)) id = Const::SKILL_1000, level = 1;
  auto skill = getNpcMatchSkill(id);
  skill->skillLevel = level;
  return skill;
}

std::vector<Ref<MatchSkillVO>> readSkills(const XmlElement* list) {
  std::vector<Ref<MatchSkillVO>> skills;
  if (!list) return skills;
  for (const auto& skill : list->children)
    if (skill.name == "matchSkill") skills.push_back(coachSkill(intOf(skill, "skillId"), intOf(skill, "skillLevel")));
  return skills;
}

Ref<MatchExtraDataVO> recordedEvent(int frame, int64_t roleId, int type, int id, std::string_view message) {
  auto event = make<MatchExtraDataVO>();
  event->frameIndex = frame;
  event->isSuccess = true;
  event->roleId = roleId;
  event->type = type;
  event->id = id;
  event->msg = message;
  // readEvent writes into this object without a check, so it must exist for each event.
  event->expendMoraleVO = make<MatchExpendMoraleVO>();
  return event;
}

Ref<MatchExtraDataVO> readEvent(const XmlElement& element) {
  auto event = recordedEvent(intOf(element, "frameIndex"), idOf(element, "roleId"), intOf(element, "type"),
                             intOf(element, "id"), element.attribute("msg"));
  auto parts = text::split(element.text, ",");
  // Padding with empty strings makes the four reads below valid: "10,40" gives frames 10 and 40
  // with costs of 0. Parts after the fourth are dropped.
  parts.resize(4);
  auto& cost = *event->expendMoraleVO;
  cost.beginFrame = number::toInt(parts[0]);
  cost.endFrame = number::toInt(parts[1]);
  cost.expendHomeMorale = number::toInt(parts[2]);
  cost.expendAwayMorale = number::toInt(parts[3]);
  return event;
}

// An empty text is caught before the split, so no ids means an empty list.
std::vector<std::string> groupSkillIds(std::string_view ids) {
  return ids.empty() ? std::vector<std::string>() : text::split(ids, ";");
}
}  // namespace

// Compares the current manager's id with both roles; who manages neither side gets 0, and with it
// an empty mySkills.
int MatchVSInfo::myRoleType() const { return getTypeByRoleId(the<Dynamic>().managerId); }

const std::vector<Ref<MatchSkillVO>>& MatchVSInfo::skillsOf(int side) const {
  // Static, because the method returns a reference, which must outlive the call for a side other
  // than 1 and 2 too.
  static const std::vector<Ref<MatchSkillVO>> none;
  return side == 1 ? homeSkills : side == 2 ? awaySkills : none;
}

Ref<MatchSkillVO> MatchVSInfo::getMatchSkill(int skillId, int side) const {
  return firstOf(skillsOf(side), [&](const MatchSkillVO& skill) { return skill.skillId == skillId; });
}

bool MatchVSInfo::showTeam() const {
  return MatchTypeVO::hasRoom(matchType) || MatchTypeVO::isCup(matchType) || matchType == MatchTypeVO::WORLD_CUP;
}

bool MatchVSInfo::showGuess() const { return matchType == MatchTypeVO::GUESS_MATCH; }

MatchVSInfo parseMatchStartData(const XmlElement& game, bool recorded) {
  MatchVSInfo header{
      .matchId = idOf(game, "matchId"),
      .matchType = intOf(game, "matchType"),
      .weatherType = intOf(game, "weatherType"),
      .homeRoleId = idOf(game, "homeRoleId"),
      .awayRoleId = idOf(game, "awayRoleId"),
      .homeTeamXmlId = intOf(game, "homeTeamXmlId"),
      .awayTeamXmlId = intOf(game, "awayTeamXmlId"),
      .homeTeamName = textOf(game, "homeTeamName"),
      .awayTeamName = textOf(game, "awayTeamName"),
      .homeTeamEmblem = textOf(game, "homeTeamEmblem"),
      .awayTeamEmblem = textOf(game, "awayTeamEmblem"),
      .homeOriginalTeamPower = realOf(game, "homeOriginalTeamPower"),
      .awayOriginalTeamPower = realOf(game, "awayOriginalTeamPower"),
      .m101 = intOf(game, "m101"),
      .m102 = intOf(game, "m102"),
      .m103 = intOf(game, "m103"),
      .homeGroupSkillIds = groupSkillIds(game.attribute("homeGroupSkillIds")),
      .awayGroupSkillIds = groupSkillIds(game.attribute("awayGroupSkillIds")),
      .homeCoachId = intOf(game, "homeCoachId"),
      .awayCoachId = intOf(game, "awayCoachId"),
      .homeRewardPercent = intOf(game, "homeRewardPercent"),
      .awayRewardPercent = intOf(game, "awayRewardPercent"),
      .homeSkills = readSkills(game.child("homeMatchSkills")),
      .awaySkills = readSkills(game.child("awayMatchSkills")),
  };
  if (auto events = game.child("extraDatas"); events && recorded)
    for (const auto& element : events->children) {
      if (element.name != "extraData") continue;
      auto event = readEvent(element);
      // Several events can share a frame; they keep the order of the XML.
      header.extraDatas[event->frameIndex].push_back(event);
    }
  return header;
}

MatchVSInfo placeholderHeader(bool recorded) {
  MatchVSInfo header{
      .matchId = 1,
      .matchType = MatchTypeVO::COACH_MATCH,
      .weatherType = 2,
      .homeRoleId = 1,
      .awayRoleId = 2,
      .homeTeamXmlId = 1001,
      .awayTeamXmlId = 1003,
      .homeTeamName = "红方",
      .awayTeamName = "蓝方",
      .homeTeamEmblem = "红方队徽",
      .awayTeamEmblem = "蓝方队徽",
      .homeOriginalTeamPower = 6,
      .awayOriginalTeamPower = 6,
      .homeGroupSkillIds = {"1001", "1002", "1003"},
      .awayGroupSkillIds = {"1001", "1002", "1003"},
      .homeCoachId = 10000,
      .awayCoachId = 10001,
      .homeRewardPercent = 110,
      .awayRewardPercent = 120,
  };
  // coachSkill runs once here, so the ten entries of both sides point to one skill object; a
  // change through one shows in all.
  header.homeSkills.assign(5, coachSkill(Const::SKILL_1000, 1));
  header.awaySkills = header.homeSkills;
  if (recorded)
    for (int i = 0; int frame : {10, 100, 200, 300, 400, 500, 600, 700, 900}) {
      // The events cycle through four combinations: roles 1 and 2 with type 1, then roles 1 and 2
      // with type 2. The one at frame 400, where i is 4, is again role 1 with type 1.
      header.extraDatas[frame] = {recordedEvent(frame, 1 + i % 2, 1 + i / 2 % 2, Const::SKILL_1000, "使用成功")};
      i++;
    }
  return header;
}

// An unknown id still gives an object, so coachSkill can set the level without a null check. The
// level isn't filled in here.
Ref<MatchSkillVO> getNpcMatchSkill(int skillId) {
  auto skill = make<MatchSkillVO>();
  skill->skillId = skillId;
  if (const auto& row = rowBy<&TrainerInfo::id>(skillId)) {
    skill->skillName = row->skill;
    skill->icon = std::to_string(row->icon);
    skill->useMorale = row->useMoralePerAction;
    skill->skillDescribe = row->skillDescribe();
    skill->effectTypeDesc = row->effectTypeDesc;
    skill->effects = row->effects();
    skill->target = row->target;
    skill->maintainTime = row->maintainTime;
    skill->pictrue = row->pictrue;
  }
  return skill;
}
}  // namespace match
