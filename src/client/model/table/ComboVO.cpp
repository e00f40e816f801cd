/*
 * Finds the combos that a group of players completes, and puts a combo's reward into its
 * description.
 */
#include "model/table/ComboVO.h"

#include <algorithm>
#include <map>

#include "model/PlayerVO.h"
#include "model/table/DescriptionInfo.h"
#include "utils/texts.h"

std::string ComboVO::getDescriptionStr() const {
  return Quick::replaceDescriptionValue(DescriptionInfoCache::getDescriptionStringById(description), reward.text);
}

std::vector<Ref<ComboVO>> ComboStatic::completeCombos(const std::vector<Ref<PlayerVO>>& players) {
  // Collects, for each combo id, the given players who name it. The map is ordered, so the result
  // comes by ascending combo id.
  std::map<int, std::vector<int>> members;
  for (const auto& player : players)
    if (player)
      for (int combo : player->combo.values) members[combo].push_back(player->id);
  std::vector<Ref<ComboVO>> complete;
  for (auto& [id, ids] : members) {
    auto combo = getComboVOById(id);
    // The ids must match in number too, in whatever order: for "3,4,5" the players 5, 3, 4
    // complete it, 3 and 4 don't.
    if (combo && std::ranges::is_permutation(combo->players.values, ids)) complete.push_back(combo);
  }
  return complete;
}
