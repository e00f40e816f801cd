/*
 * Loads a player from his table row, makes copies of him and puts his positions into words. The
 * row's values and what an account adds live in one object, so resetAccount() has to put back the
 * account's part and the lock, which onLoaded() has remembered. Positions, lines and formation
 * slots are numbers that begin with 1, and the small tables here translate between them.
 */
#include "model/PlayerVO.h"

#include "model/TeamStatic.h"
#include "model/table/DescriptionInfo.h"
#include "utils/format.h"

Fields PlayerVO::fields() const {
  FIELDS(id, name, nationMatchID, countryId, number, photoID, position, concretePosition, playerType, quality, shoot,
         heading, dribbling, pass, steals, intercept, save, aerial, speed, constitution, age, height, weight,
         description, skillID, skillLevel, combo, hairColor, hairStyle, skinColor, threeDFace, talkWords, lockedOrNot,
         unlock);
}

void PlayerVO::onLoaded() {
  lockedAtFirst_ = lockedOrNot;
  auto team = TeamStatic::getTeamById(nationMatchID);
  // A line outside 2 to 4 is entered as 1, the goalkeepers.
  if (team->id) team->addPlayer(position > POSITION_GUARD && position <= POSITION_FORWARD ? position : 1, id);
}

void PlayerVO::resetAccount() {
  // Assigns only the base part, so name, attributes and the other table values stay.
  static_cast<OwnedPlayer&>(*this) = {};
  lockedOrNot = lockedAtFirst_;
}

Ref<PlayerVO> PlayerVO::atLevel(int level) const {
  auto player = clone();
  player->playerLevel = level;
  // Raised along with the level, so that it is never below it: level 15 with a maximum of 10 gives
  // 15 for both.
  player->maxLevel = std::max(maxLevel, level);
  return player;
}

Ref<PlayerVO> PlayerVO::asNewcomer() const {
  auto player = clone();
  // The clone has copied the remembered lock too, so it goes back to the table's state and the
  // shared player isn't touched.
  player->resetAccount();
  return player;
}

namespace {
// A text of a list that begins with 1; empty beyond it.
template <size_t count>
std::string textOf(const char* const (&texts)[count], int number) {
  return number >= 1 && number <= static_cast<int>(count) ? texts[number - 1] : "";
}

// The positions 1 to 12, with their lines, and those of the slots 1 to 26.
constexpr const char* labels[] = {"DL", "DC", "DR", "DMC", "ML", "MC", "MR", "AMC", "AML", "FC", "AMR", "GK"};
constexpr int lines[] = {2, 2, 2, 3, 3, 3, 3, 3, 4, 4, 4, 1};
// 0 marks the slots 7, 11, 17 and 21, which have no position; slot 14 gives 6, "MC".
constexpr int slotPositions[] = {12, 1, 2, 2, 2, 3, 0, 4, 4, 4, 0, 5, 6, 6, 6, 7, 0, 8, 8, 8, 0, 9, 10, 10, 10, 11};
}  // namespace

std::string PlayerVO::positionStr() const { return textOf({"门将", "后卫", "中场", "前锋"}, position); }

std::string PlayerVO::qualityLetter(int quality) { return textOf({"D", "C", "B", "A", "S-", "S", "S+"}, quality); }

std::string PlayerVO::getPlayerTypeStr() const {
  return textOf(
      {"抢点型前锋", "力量型前锋", "技术型前锋", "速度型前锋", "全面型前锋", "组织型前腰", "得分型前腰", "得分型前腰",
       "技术型中场", "全能型中场", "防守型后腰", "传控型后腰", "技术型后卫", "力量型后卫", "助攻型后卫", "扑救型门将"},
      playerType);
}

std::string PlayerVO::descriptionStr() const { return DescriptionInfoCache::getDescriptionStringById(description); }

std::string PlayerVO::getConcretePositionStr(bool onlyFirst) const {
  if (onlyFirst) return Quick::getPositionStrByNum(getFirstPositionDigitCode());
  std::string names;
  for (int code : concretePosition.values) names += Quick::getPositionStrByNum(code) + "  ";
  return names;
}

int PlayerVO::getPositionByConcretePosition() const {
  int code = getFirstPositionDigitCode();
  return code >= 1 && code <= 12 ? lines[code - 1] : POSITION_FORWARD;
}

int PlayerVO::GetFormationCoordPosition(int slot) { return slot >= 1 && slot <= 26 ? slotPositions[slot - 1] : 0; }

int PlayerVO::getPositionCategoryByCoor(int slot) {
  if (slot == 1) return POSITION_GUARD;
  if (slot >= 2 && slot <= 6) return POSITION_BACK;
  // Whatever is left is a forward, numbers outside 1 to 26 included.
  return slot >= 7 && slot <= 21 ? POSITION_MIDDLE : POSITION_FORWARD;
}

std::string PlayerVO::GetFitPositionStr(int position) const {
  // With the default of -1, or a position that he can't play, his first position is named.
  return textOf(labels, concretePosition.has(position) ? position : getFirstPositionDigitCode());
}

std::string PlayerVO::GetFitPositionStrByFormatioinCoord(int slot) const {
  return GetFitPositionStr(GetFormationCoordPosition(slot));
}
