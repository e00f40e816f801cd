#pragma once
#include "model/wire/MatchTeamVO.h"

class Account;
struct Layout;
struct PlayerVO;
struct PveTeamInfo;

// The figures that an account's screens show, counted with the client's own formulas.
namespace arena {
const Layout& layoutOf(const MatchTeamVO& team);

using Starters = std::vector<Ref<PlayerVO>>;
void addBonuses(const Starters& starters, Account& account, bool coached);              // onto their attributes
Starters startersOf(Account& account, const MatchTeamVO& team, bool opponent = false);  // as he coaches them

int powerOf(Account& account, const MatchTeamVO& team);  // of starters whom he coaches
int powerOf(Account& account, const PveTeamInfo& club);
int routineBonus(Account& account, const MatchTeamVO& attack, const MatchTeamVO& defence);  // per cent
}  // namespace arena
