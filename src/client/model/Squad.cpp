#include "model/Squad.h"

#include "model/PlayerStatic.h"
#include "model/TeamStatic.h"
#include "model/table/ComboVO.h"

int Squad::achievementBonus(int attribute) const {
  int bonus = 0;
  for (int id : achievements)
    if (auto row = TeamStatic::getTeamAchieveInfoById(id)) bonus += row->effects.of(attribute);
  return bonus;
}

int Squad::comboBonus(int attribute, int comboId) const {
  auto times = std::count(combos.begin(), combos.end(), comboId);
  auto row = times ? ComboStatic::getComboVOById(comboId) : nullptr;
  return row ? times * row->reward.of(attribute) : 0;
}

void Squad::setBuffs(const std::vector<int>& buffIds) {
  for (const auto& [id, buff] : buffs)
    if (auto player = PlayerStatic::getPlayerById(id)) player->isBuff = false;
  buffs.clear();
  for (int id : buffIds) {
    auto buff = PlayerBuffInfoStatic::getInfoById(id);
    if (!buff) continue;
    buffs[buff->playerId] = buff;
    if (auto player = PlayerStatic::getPlayerById(buff->playerId)) player->isBuff = true;
  }
}
