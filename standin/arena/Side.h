#pragma once
#include "standin/arena/Strength.h"
#include "standin/match/Team.h"

struct Person;

namespace arena {
// A manager and the team that he fields.
struct Side {
  std::string manager, head, emblem;
  Ref<MatchTeamVO> team;  // has his role id and the team's name
  int power = 0;          // the stronger side wins most matches
  int awayClothes = 0;
};

Side sideOf(Account& account);  // his standing line-up, and the skills of his working trainers
Side sideOf(const Person& person);
Side sideOf(Account& account, const PveTeamInfo& club, bool hasTrainer = false);
Side sideOfNation(int teamId, int power, int trainers = 1);  // any row of "teamInfo"; one without players borrows some

// False when its starters aren't eleven who may play.
bool takeLineup(Account& account, Side& side, const MatchTeamVO& saved);
sim::Team fielded(const Side& side);
}  // namespace arena
