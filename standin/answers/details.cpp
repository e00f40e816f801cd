/*
 * Builds the profile of a manager. For one of the people, detailsOf fills in his data and picks an
 * eleven from one nation. For the account's own id, ownDetails starts from the same record and
 * then reads players and formation from the answer to the formation command. An id that is neither
 * is refused.
 */
#include <algorithm>

#include "model/Cmd.h"
#include "model/FormationStatic.h"
#include "model/PlayerStatic.h"
#include "model/TeamStatic.h"
#include "model/wire/OtherRoleVO.h"
#include "standin/Answers.h"
#include "standin/People.h"
#include "standin/Players.h"

namespace answers::details {
constexpr int formation = 101, stance = 1011, highDefensive = 1;  // 4-4-2

// The best of a nation for each slot.
std::vector<Ref<PlayerDTO>> elevenOf(int nation, int level) {
  auto layout = FormationStatic::getFormationCoordinateDetail(formation, stance, highDefensive);
  auto left = rowsBy<&PlayerVO::nationMatchID>(nation);
  std::vector<Ref<PlayerDTO>> eleven;
  // Slots are filled in the layout's order, each with the best of those still left. Erasing him
  // keeps a player from appearing twice, so one who suits two slots goes to the earlier. The
  // nation needs at least as many players as there are slots.
  for (int slot : layout->positionDetails()) {
    auto best = std::max_element(left.begin(), left.end(), [slot](const auto& a, const auto& b) {
      return worthAt(slot, *a) < worthAt(slot, *b);
    });
    auto player = eleven.emplace_back(make<PlayerDTO>());
    player->xmlPlayerId = (*best)->id;
    player->playerLevel = level;
    left.erase(best);
  }
  return eleven;
}

Ref<OtherRoleVO> detailsOf(const Person& person) {
  auto role = make<OtherRoleVO>();
  role->roleId = person.id;
  role->roleName = person.name;
  role->headImg = person.head;
  role->roleLevel = person.level;
  role->vipLevel = person.vip;
  role->titleXmlId = person.title;
  role->totalForce = person.power;
  role->formationXmlId = formation;
  role->stanceXmlId = stance;
  role->highDefensive = highDefensive;
  auto nations = TeamStatic::showTeams();
  // The remainder ties a person to a nation, the same at each look: with 32 teams, id 20002 gets
  // index 2.
  role->playerVOs = elevenOf(nations[person.id % nations.size()]->id, person.level);
  return role;
}

Ref<OtherRoleVO> ownDetails(Account& account) {
  const RoleVO& own = *account.role;
  auto role =
      detailsOf({own.id, own.roleName, own.headImg, own.roleLevel, own.totalForce, own.titleXmlId, own.vipLevel});
  // The indexes below follow the order of that command's answer and must change along with it.
  Value lineup = Answers::now(Cmd::GET_CURR_TEAM_FORMATION_INFO, account, {});
  Convert<std::vector<Ref<PlayerDTO>>>::fromValue(lineup[0], role->playerVOs);
  role->formationXmlId = lineup[3].toInt();
  role->stanceXmlId = lineup[5].toInt();
  role->highDefensive = lineup[6].toInt();
  return role;
}

Value details(const Value& asked, Account& account) {
  if (asked.toInt64() == account.role->id) return ownDetails(account);
  if (auto person = findPerson(asked.toInt64())) return detailsOf(*person);
  throw Refusal{"没有这位教练"};
}

const Answers answers{{Cmd::LOOK_OTHER_ROLE_INFO, details}};
}  // namespace answers::details
