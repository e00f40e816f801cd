/*
 * Fills the parts that the fixture page and the last result have in common, and then what only the
 * last result has. Fields are found by name, so each page passed in must contain the same names.
 * The templates in the header pick the numbers of each side and call down into these functions.
 */
#include "module/matchGuess/stakes.h"

#include "layout/Button.h"
#include "layout/nodes.h"
#include "model/TeamStatic.h"
#include "quick/icons.h"
#include "utils/texts.h"

void stakes::showTeams(const Container& page, int homeTeamId, int guestTeamId) {
  // The prefix makes the child names, such as `homeName` and `homeFlag`. Both ids must be known to
  // `TeamStatic`.
  for (auto [side, id] : {std::pair<std::string, int>{"home", homeTeamId}, {"guest", guestTeamId}}) {
    auto team = TeamStatic::getTeamById(id);
    page.child<TextField>(side + "Name")->text = team->name;
    Quick::replaceNationFlag(page.child<Node>(side + "Flag"), team->emblem);
  }
}

void stakes::showSide(const Container& page, std::string_view buttonName, std::string_view totalField, int own,
                      int total, bool free) {
  enum Text { allStakes = 3028, tapToStake = 3030 };
  page.child<TextField>(totalField)->text = Quick::getLanguage(allStakes, total);
  auto button = page.child<Button>(buttonName);
  button->skinSprite()->child<TextField>("text_detaill")->text =
      own ? Quick::getLanguage(youStaked, own) : Quick::getLanguage(tapToStake);
  // With 3 staked on a draw and `free` false, only the draw button stays enabled.
  button->setEnabled(free || own > 0);
}

void stakes::showLastMatch(const Container& page, const LastGuessMatchVO& match) {
  // Names without a number count on from the one before, so `wrong` is 3032, `winnings` 3035 and
  // `loss` 51040; their order matters.
  enum Text { resultOf = 3031, wrong, noStake, right, winnings, draw = 51035, win = 51039, loss };
  showMatch(page, match, false);
  auto write = [&](std::string_view field, std::string text) { page.child<TextField>(field)->text = std::move(text); };
  write("homeScore", std::to_string(match.hostGoals));
  write("guestScore", std::to_string(match.guestGoals));
  write("winTeam", Quick::getLanguage(resultOf, TeamStatic::getTeamById(match.homeTeamId)->name));
  // Win and loss are seen from the home team, which the line above names.
  write("result", Quick::getLanguage(match.hostGoals > match.guestGoals   ? win
                                     : match.hostGoals < match.guestGoals ? loss
                                                                          : draw));
  write("winGold", Quick::getLanguage(winnings, match.winGold));
  // The missing stake is tested first, as winnings of 0 would otherwise read as a wrong guess.
  write("myResult", Quick::getLanguage(!ownStake(match) ? noStake : match.winGold > 0 ? right : wrong));
  page.child<Node>("isGuess")->visible = match.winGold > 0;

  // Ranks fill the lines in order, and text lines left over are emptied: with two ranks and five
  // lines, the last three become blank.
  for (size_t i = 0; const auto& line : page.child<Container>("rankContainer")->children()) {
    auto rank = i < match.ranks.size() ? match.ranks[i++] : nullptr;
    if (auto field = std::dynamic_pointer_cast<TextField>(line))
      field->text =
          rank ? std::to_string(rank->rankNum) + "、" + rank->roleName + ": " + std::to_string(rank->winGold) : "";
  }
}
