/*
 * Finds what a player's stars cost and bring. The rows are grouped once by type and star level,
 * and a row's place in its group serves as its star number, so the lookups rely on the table's
 * order and not on the `stars` column. `affordable` adds up costs through the lookup of single
 * rows.
 */
#include "model/table/PlayerStarLevelUpInfo.h"

std::pair<std::string, int> PlayerStarLevelUpInfo::getAddProperty() const {
  static constexpr std::pair<const char*, int> labels[] = {{"射门 ", SHOOT}, {"头球 ", HEADING}, {"拦截 ", INTERCEPT},
                                                           {"抢断", STEALS}, {"传球 ", PASS},    {"盘带 ", DRIBBLING},
                                                           {"扑救 ", SAVE},  {"制空", AERIAL}};
  // The order of the labels decides: with shoot 2 and pass 3 the result is the label of SHOOT and
  // 2.
  for (auto [label, number] : labels)
    if (int gain = attribute(number); gain > 0) return {label, gain};
  return {};
}

namespace {
struct StarRows {
  std::unordered_map<int, std::map<int, PlayerStarLevelUpInfoStatic::Stars>> byType;
  StarRows() {
    for (const auto& row : rows<PlayerStarLevelUpInfo>()) byType[row->type][row->starLevel].push_back(row);
  }
};
}  // namespace

const std::map<int, PlayerStarLevelUpInfoStatic::Stars>& PlayerStarLevelUpInfoStatic::groupsOf(int type) {
  // Static because the function returns a reference, which must stay valid after the call.
  static const std::map<int, Stars> none;
  auto& table = the<StarRows>().byType;
  auto found = table.find(type);
  return found == table.end() ? none : found->second;
}

Ref<PlayerStarLevelUpInfo> PlayerStarLevelUpInfoStatic::getPlayerStarUpInfoByPlayerTypeStarLevelStarNum(int type,
                                                                                                        int starLevel,
                                                                                                        int stars) {
  auto& groups = groupsOf(type);
  auto group = groups.find(starLevel);
  bool exists = group != groups.end() && stars >= 0 && stars < static_cast<int>(group->second.size());
  // Callers can read the result without a null check.
  return exists ? group->second[stars] : make<PlayerStarLevelUpInfo>();  // all zero
}

PlayerStarLevelUpInfoStatic::Steps PlayerStarLevelUpInfoStatic::affordable(int type, int starLevel, int stars,
                                                                           int cards) {
  constexpr int last = 9;
  Steps steps;
  // A step starts at `star` and ends one higher, so 9 is the highest star reached. If the steps
  // cost 5, 10 and 20 cards, 16 cards pay for two and `cards` ends at 15.
  for (int star = stars; star < last; star++) {
    auto row = getPlayerStarUpInfoByPlayerTypeStarLevelStarNum(type, starLevel, star);
    if (steps.cards + row->costNumber > cards) break;
    steps = {steps.count + 1, steps.cards + row->costNumber, steps.gold + row->costGold};
  }
  return steps;
}
