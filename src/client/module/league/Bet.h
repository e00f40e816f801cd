/*
 * Works out from the clock how far a fixture has come, and from a table what a bet costs and wins.
 * Price and prize share one lookup by number of picks, multiplied by the stake's multiple.
 */
#pragma once
#include "model/table/GuessBetInfo.h"
#include "model/table/ItemVO.h"
#include "model/wire/LeagueRenderVO.h"

// The rules of fixtures and bets.
namespace league {
using Fixtures = std::vector<Ref<LeagueRenderVO>>;

enum State { open, inPlay, finished };                          // `LeagueRenderVO::state`
enum Pick { noPick = -2, awayWin, draw, homeWin };              // `LeagueRenderVO::bet`
enum Status { unsettled = 1, noPrize, prizeToClaim, claimed };  // `GuessBetVO::status`
constexpr int allRight = 8, largestMultiple = 20;

// With a kick-off at 1000 and a keep time of 500, 999 is open, 1000 to 1500 are in play, and 1501
// is finished.
inline State stateAt(double serverTime, double kickOff, double keepTime) {
  return serverTime < kickOff ? open : serverTime - kickOff <= keepTime ? inPlay : finished;
}

// What a bet is paid with, and how many times over.
struct Stake {
  int currency = ItemVO::DIAMOND, multiple = 1;

  std::optional<int64_t> price(int picks) const { return amount(picks, &GuessBetInfo::coin, &GuessBetInfo::diamond); }
  int64_t prize(int right) const {
    if (currency != ItemVO::GOLD && currency != ItemVO::DIAMOND) return 0;
    return amount(right, &GuessBetInfo::coinReward, &GuessBetInfo::diamondReward).value_or(0);
  }

 private:
  std::optional<int64_t> amount(int round, int GuessBetInfo::*gold, int GuessBetInfo::*diamonds) const {
    // No row means no price, but a prize of 0. The product is taken in 64 bits, so a large reward
    // times the multiple doesn't overflow an int.
    auto row = GuessBetStatic::getComboVOByRound(round);
    if (!row) return std::nullopt;
    return int64_t{multiple} * (*row).*(currency == ItemVO::GOLD ? gold : diamonds);
  }
};
}  // namespace league
