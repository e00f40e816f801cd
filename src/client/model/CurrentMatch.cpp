/*
 * Sets up the shared state of a match in two steps: a new match type clears it, then the two teams
 * fill in the manager's side and his items.
 */
#include "model/CurrentMatch.h"

#include "model/Dynamic.h"
#include "model/ItemInfoCache.h"

void CurrentMatch::setTeams(Ref<MatchTeamVO> home, Ref<MatchTeamVO> away) {
  homeTeamVO = std::move(home);
  awayTeamVO = std::move(away);
  skillUseTime = skillCoolTime = 0;
  myTeamVO = nullptr;
  for (const auto& team : {awayTeamVO, homeTeamVO})
    if (team && team->roleId == the<Dynamic>().managerId) myTeamVO = team;
  // Without a side of his own, the items stay as they were.
  if (!myTeamVO) return;
  wares = myTeamVO->matchWareVOs;
  for (const auto& ware : wares)
    if (auto item = ware ? ItemInfoCache::getItemVOById(ware->wareId) : nullptr) {
      ware->wareName = item->name;
      ware->icon = item->icon;
      ware->wareDescribe = item->description;
    }
}

// Fields that aren't named here fall back to their defaults.
void CurrentMatch::startAnew(Ref<MatchTypeVO> type) {
  *this = {.matchType = std::move(type), .isBoss = isBoss, .matchEnd = matchEnd, .rewardVO = rewardVO};
}
