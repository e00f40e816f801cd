/*
 * Looks up players, skills and levels in the loaded tables, and writes what the server reports
 * onto the players. The update functions change the one shared object of a player, so whoever
 * holds it sees the new values; asOthersHaveHim() works on a clone and leaves that object alone.
 * Skills from the server are joined with their table rows by skillsOf(), which both kinds of
 * function use. Several lookups give null when no row fits, so callers have to check.
 */
#include "model/PlayerStatic.h"

#include "utils/format.h"
#include "utils/texts.h"

std::vector<Ref<PlayerVO>> PlayerStatic::getPlayersByIds(const std::vector<int>& ids) {
  std::vector<Ref<PlayerVO>> players;
  for (int id : ids)
    if (auto player = getPlayerById(id)) players.push_back(player);
  return players;
}

Ref<PlayerVO> PlayerStatic::updatePlayerVoByDto(const PlayerDTO& from) {
  auto player = getPlayerById(from.xmlPlayerId);
  if (!player) return nullptr;
  // The server's flag runs the other way round: its 1 becomes 0 here, which means that the manager
  // has him, and any other value becomes 1.
  player->lockedOrNot = from.lockedOrNot == 1 ? 0 : 1;
  player->playerLevel = from.playerLevel;
  player->maxLevel = from.maxLevel;
  player->isFlashCard = from.isFlashCard;
  player->isInFormation = from.isInFormation;
  player->starLevel = from.starLevel;
  player->stars = from.stars;
  player->experience = from.experience;
  player->isInStorage = from.isInStorage;
  player->addProCount = from.addProCount;
  player->playerForce = from.playerForce;
  // Replaces the whole list, so a skill that the server no longer sends is gone.
  player->playerSkillVOVec = skillsOf(from.playerSkillVOs);
  return player;
}

Ref<PlayerVO> PlayerStatic::updatePlayerVoByRecruitPlayerDto(const RecruitPlayerDTO& from) {
  auto player = getPlayerById(from.xmlPlayerId);
  if (!player) return nullptr;
  // A recruited player belongs to the manager from now on, so no flag is read for it. Experience,
  // stars and skills stay as they were, since they aren't taken from this record.
  player->lockedOrNot = 0;
  player->convertCardNum = from.convertCardNum;
  player->playerLevel = from.playerLevel;
  player->oldPlayerLevel = from.oldPlayerLevel;
  player->maxLevel = from.maxLevel;
  player->oldMaxLevel = from.oldMaxLevel;
  player->isFlashCard = from.isFlashCard;
  player->starLevel = from.starLevel;
  player->oldStarLevel = from.oldStarLevel;
  return player;
}

Ref<PlayerVO> PlayerStatic::asOthersHaveHim(const PlayerVO& known, const PlayerDTO* record) {
  // The clone starts without the manager's own progress; without a record it stays like that.
  auto player = known.asNewcomer();
  if (!record) return player;
  player->starLevel = record->starLevel;
  player->stars = record->stars;
  player->playerSkillVOVec = skillsOf(record->playerSkillVOs);
  return player;
}

Ref<PlayerSkillVO> PlayerSkillDTO::skillVO() const {
  auto row = PlayerStatic::getPlayerSkillById(skillXmlId);
  if (!row) return nullptr;
  // A copy, because the level is this player's own: set on the table row, it would show for
  // everybody with that skill.
  auto skill = make<PlayerSkillVO>(*row);
  skill->skillLevel = skillLevel;
  return skill;
}

std::vector<PlayerSkillVO> PlayerStatic::skillsOf(const std::vector<Ref<PlayerSkillDTO>>& from) {
  std::vector<PlayerSkillVO> skills;
  // Null records and skills without a table row are left out, so the result can be shorter than
  // the input.
  for (const auto& record : from)
    if (auto skill = record ? record->skillVO() : nullptr) skills.push_back(*skill);
  return skills;
}

std::vector<Ref<PlayerSkillVO>> PlayerStatic::getPlayerSkillByPlayerConcretePositionAndStarLevel(int position,
                                                                                                 int starLevel) {
  auto ofFirstPosition = [](const auto& skill) { return skill->concretePosition.has(1); };
  // The number of skills for position 1 is the limit for all positions: with five of them, star
  // level 6 gives an empty list whatever the position.
  if (starLevel > std::ranges::count_if(rows<PlayerSkillVO>(), ofFirstPosition)) return {};
  std::vector<Ref<PlayerSkillVO>> skills;
  for (const auto& skill : rows<PlayerSkillVO>())
    if (static_cast<int>(skills.size()) < starLevel && skill->concretePosition.has(position)) skills.push_back(skill);
  return skills;
}

Ref<SkillLevelInfo> PlayerStatic::getSkillLevelInfoBySKillIdAndLevel(int skillId, int level) {
  return firstOf(rowsBy<&SkillLevelInfo::skillId>(skillId),
                 [level](const SkillLevelInfo& row) { return row.level == level; });
}

int PlayerStatic::getSkillMaxLevelBySkillId(int skillId) {
  // Stays 0 for a skill that has no level rows.
  int level = 0;
  for (const auto& row : rowsBy<&SkillLevelInfo::skillId>(skillId)) level = std::max(level, row->level);
  return level;
}

Ref<PlayerLevelUpInfo> PlayerStatic::getPlayerPropertyAddValueByLevelType(int level, int quality) {
  auto row = firstOf(rowsBy<&PlayerLevelUpInfo::playerLevel>(level),
                     [quality](const PlayerLevelUpInfo& row) { return row.type == quality; });
  // A fresh row of zeros instead of null, so levelProgress() can read from the result without
  // checking.
  return row ? row : make<PlayerLevelUpInfo>();
}

PlayerStatic::LevelProgress PlayerStatic::levelProgress(const PlayerVO& player) {
  // The experience in the table counts from the very beginning, so a level starts where the one
  // before it ends. With 100 for the level before, 250 for this one and 180 earned, he has 80 of
  // 150.
  int start = getPlayerPropertyAddValueByLevelType(player.playerLevel - 1, player.quality)->experienceUp;
  int end = getPlayerPropertyAddValueByLevelType(player.playerLevel, player.quality)->experienceUp;
  return {player.experience - start, end - start, Quick::getLevelRatio(player.experience, start, end)};
}

Ref<PlayerSearchInfo> PlayerStatic::getPlayerSearchInfoByRoleLevelAndSearchType(int roleLevel, int searchType) {
  Ref<PlayerSearchInfo> last;
  // The last row that fits wins, so the order of the table counts: with rows unlocked at 1, 10 and
  // 20, role level 15 gets the second. Type 1 answers to search type 1, and every other type to 2.
  for (const auto& row : rows<PlayerSearchInfo>())
    if ((row->type == 1 ? 1 : 2) == searchType && row->unlock <= roleLevel) last = row;
  return last;
}

Ref<PlayerRecruitInfo> PlayerStatic::getPlayerRecruitInfoByQuality(int quality, int line) {
  // The quality is matched with the column `level`, and the line with `location`.
  return firstOf(rowsBy<&PlayerRecruitInfo::level>(quality),
                 [line](const PlayerRecruitInfo& row) { return row.location == line; });
}

Ref<PlayerStarCardInfo> PlayerStatic::getPlayerStarCardByQualityAndPosition(int quality, int line) {
  return firstOf(rowsBy<&PlayerStarCardInfo::quality>(quality),
                 [line](const PlayerStarCardInfo& row) { return row.location == line; });
}

std::string PlayerStatic::num2PlayerPropertyName(int attribute) {
  static constexpr const char* names[] = {"shoot",  "heading",   "dribbling", "pass",
                                          "steals", "intercept", "save",      "aerial"};
  if (attribute == Attributes::ALL) return "allProperty";
  // Attributes count from 1 and the array from 0: 4 gives "pass". Any other number gives an empty
  // text.
  return attribute >= 1 && attribute <= 8 ? names[attribute - 1] : "";
}

std::string PlayerStatic::getPlayerPropertyEffectDes(const std::string& bonuses) {
  std::string text;
  // Two spaces go before each bonus, the first one too.
  for (auto [attribute, value, rest] : Items(bonuses).items) text += "  " + Quick::getLanguage(attribute, value);
  return text;
}
