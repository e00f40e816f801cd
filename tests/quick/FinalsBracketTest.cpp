/*
 * Builds finals brackets from a handful of matches and compares them as text or as places.
 * Finalist i sits in slot i with the id firstId + i, and each group takes eight slots in a row, so
 * group 1 is 0 to 7 and group 2 is 8 to 15. Matches are found by their managers' ids, and the
 * winners of one round fill the slots of the next.
 */
#include <gtest/gtest.h>

#include "module/worldCupFinals/FinalsBracket.h"

namespace {
constexpr int64_t firstId = 5'000'000'000;  // role ids need more than 32 bits

// Manager n has the id firstId + n.
Ref<WorldCupGroupVO> played(int home, int guest, int homeGoal, int guestGoal) {
  auto match = make<WorldCupGroupVO>();
  match->homeId = firstId + home;
  match->guestId = firstId + guest;
  match->homeGoal = homeGoal;
  match->guestGoal = guestGoal;
  return match;
}

FinalsBracket bracketOf(size_t finalists, decltype(FinalsBracket::rounds) rounds) {
  FinalsBracket bracket{.rounds = std::move(rounds)};
  // The id equals the slot, so a match's numbers tell where it must be drawn.
  for (size_t i = 0; i < finalists; i++) bracket.finalists.emplace_back(make<WorldCupRoleVO>())->roleId = firstId + i;
  return bracket;
}

// "2:1< -": each tie's score and the side that has won; rounds are parted by "| ".
std::string groupAsText(const FinalsBracket& bracket, int group) {
  std::string text;
  auto slots = bracket.group(group);
  for (int round = 0; round <= FinalsBracket::quarterFinals; round++) {
    auto ties = bracket.ties(round, slots);
    if (round) text += " |";
    for (const auto& tie : ties)
      text += " " + (tie.score.empty() ? "-" : tie.score) + (tie.firstWon ? "<" : "") + (tie.secondWon ? ">" : "");
    slots = FinalsBracket::winners(ties);
  }
  // Drops the space that stands before the first tie.
  return text.substr(1);
}
}  // namespace

TEST(FinalsBracket, AMatchStandsBetweenItsTwoManagers) {
  const struct {
    const char* what;
    FinalsBracket bracket;
    int group;
    const char* drawn;
  } cases[] = {
      {"nothing known", {}, 4, "- - - - | - - | -"},
      {"a whole group",
       bracketOf(32, {{played(0, 1, 2, 1), played(2, 3, 0, 1), played(4, 5, 3, 0), played(6, 7, 1, 2)},
                      {played(0, 3, 0, 2), played(4, 7, 1, 0)},
                      {played(3, 4, 4, 5)}}),
       1, "2:1< 0:1> 3:0< 1:2> | 0:2> 1:0< | 4:5>"},
      {"a guest in the first slot", bracketOf(32, {{played(9, 8, 1, 2)}}), 2, "2:1< - - - | - - | -"},
      {"another group's match", bracketOf(32, {{played(8, 9, 1, 2)}}), 1, "- - - - | - - | -"},
      {"a pair without a result shifts nobody",
       bracketOf(32, {{played(0, 1, 1, 1), nullptr, played(4, 5, 3, 0), played(6, 7, 1, 2)}, {played(4, 7, 0, 1)}}), 1,
       "?:? - 3:0< 1:2> | - 0:1> | -"},
      {"too few finalists", bracketOf(11, {{played(8, 9, 1, 0), played(10, 11, 1, 0)}}), 2, "1:0< - - - | - - | -"},
  };
  for (const auto& one : cases) EXPECT_EQ(groupAsText(one.bracket, one.group), one.drawn) << one.what;
}

TEST(FinalsBracket, TheLastTwoMatchesGiveThePlaces) {
  using Round = std::vector<Ref<WorldCupGroupVO>>;
  // Managers 0 and 24 win, so they play the final, while 8 and 16 play for third place. They come
  // from groups 1, 4, 2 and 3.
  const Round semis{played(0, 8, 2, 0), played(16, 24, 0, 1)};
  const struct {
    std::vector<Round> fromSemiFinals;
    const char* name;
    // Entry i is the place of group i + 1, with 0 for not yet known. Where 16 beats 8 and 0 beats
    // 24, the groups 1 to 4 get 1, 4, 3, 2.
    std::array<int, 4> places;
  } cases[] = {
      {{}, "1/4决赛", {}},
      {{semis}, "半决赛", {}},
      {{semis, {played(8, 16, 0, 0)}}, "季军赛", {}},
      {{semis, {played(8, 16, 1, 0)}, {played(0, 24, 0, 0)}}, "夺冠赛", {0, 3, 4, 0}},
      {{semis, {played(8, 16, 1, 2)}, {played(0, 24, 3, 1)}}, "夺冠赛", {1, 4, 3, 2}},
      {{semis, {}, {played(24, 0, 3, 1)}, {}}, "", {2, 0, 0, 1}},
      {{{nullptr}, {played(8, 16, 1, 0)}}, "季军赛", {}},
  };
  for (const auto& one : cases) {
    // Three empty rounds stand for those inside the groups, so whatever is appended starts with
    // the semi-finals.
    auto bracket = bracketOf(32, {{}, {}, {}});
    bracket.rounds.insert(bracket.rounds.end(), one.fromSemiFinals.begin(), one.fromSemiFinals.end());
    SCOPED_TRACE(&one - cases);
    EXPECT_EQ(bracket.roundName(), one.name);
    EXPECT_EQ(bracket.finalsStarted(), !one.fromSemiFinals.empty());
    EXPECT_EQ(bracket.places(), one.places);
  }
}
