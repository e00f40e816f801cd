#pragma once
#include "display/Container.h"
#include "model/wire/LastGuessMatchVO.h"

// What the pages of the stake screen show alike.
namespace stakes {
constexpr int youStaked = 3029;  // a text

// A home win, a draw or an away win, with the manager's stake on it and everybody's.
template <class Match>
struct Side {
  std::string_view button, totalField;
  int Match::*own, Match::*total;
};
template <class Match>
constexpr Side<Match> sides[] = {{"betHomeWinBtn", "winTotalBet", &Match::winBet, &Match::winTotalBet},
                                 {"betDrawBtn", "drawTotalBet", &Match::drawBet, &Match::drawTotalBet},
                                 {"betGuestWinBtn", "loseTotalBet", &Match::loseBet, &Match::loseTotalBet}};

template <class Match>
int ownStake(const Match& match) {
  return match.loseBet > 0 ? match.loseBet : match.drawBet > 0 ? match.drawBet : std::max(match.winBet, 0);
}

void showTeams(const Container& page, int homeTeamId, int guestTeamId);
void showSide(const Container& page, std::string_view button, std::string_view totalField, int own, int total,
              bool free);

// `free`: he may still choose any side. Otherwise only that of his stake is enabled.
template <class Match>
void showMatch(const Container& page, const Match& match, bool free) {
  showTeams(page, match.homeTeamId, match.guestTeamId);
  for (const auto& side : sides<Match>)
    showSide(page, side.button, side.totalField, match.*side.own, match.*side.total, free);
}

void showLastMatch(const Container& page, const LastGuessMatchVO& match);
}  // namespace stakes
