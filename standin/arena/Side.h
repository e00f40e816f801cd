#pragma once
#include "model/wire/MatchTeamVO.h"
#include "standin/match/Team.h"

class Account;
struct Layout;
struct Person;
struct PveTeamInfo;

namespace arena {
// A manager and the team that he fields.
struct Side {
  std::string manager, head, emblem;
  Ref<MatchTeamVO> team;  // has his role id and the team's name
  int power = 0;          // the stronger side wins most matches
};

Side sideOf(Account& account);  // his standing line-up, and the skills of his working trainers
Side sideOf(const Person& person);
Side sideOf(const PveTeamInfo& club);
Side sideOfNation(int teamId, int power);  // any row of "teamInfo"; one without players borrows some

int powerOf(const MatchTeamVO& team);  // of its starters, as the client counts it
const Layout& layoutOf(const MatchTeamVO& team);
bool takeLineup(Side& side, const MatchTeamVO& saved);  // false when its starters aren't eleven who may play
sim::Team fielded(const Side& side);
}  // namespace arena
