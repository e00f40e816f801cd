/*
 * Turns a leaderboard line into what is shown; the rank type decides how rankValue and attach are
 * read.
 */
#include "model/wire/RankVO.h"

#include "base/Number.h"
#include "model/PlayerStatic.h"
#include "model/table/TitleVO.h"

Ref<PlayerVO> RankVO::player() const {
  return isPlayer() ? PlayerStatic::getPlayerById(number::toInt(rankValue)) : nullptr;
}

// Falls back to 1 when the line has no player, as on managers' boards.
int RankVO::playerQuality() const {
  auto shown = player();
  return shown ? shown->quality : 1;
}

std::pair<std::string, std::string> RankVO::rankValueStr() const {
  if (rankType == 1) return {"等级：", rankValue};
  if (rankType == 2) return {"战力：", rankValue};
  // From type 7 on the text stays empty, even if a player is found.
  auto shown = player();
  return {"", shown && rankType <= 6 ? shown->name : ""};
}

std::string RankVO::attachStr() const {
  if (rankType == 1 || rankType == 2) return TitleInfoCache::getTitleNameById(attach);
  return rankType >= 3 && rankType <= 6 ? std::to_string(attach) : "";
}
