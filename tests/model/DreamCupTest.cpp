/*
 * Checks a cup of small groups: the waiting room with its four slots, the draw by cards, the seats
 * of the own group and the result read from the score. Members are reduced to their role ids, so
 * expected orders can be written as plain numbers.
 */
#include <gmock/gmock.h>

#include "model/DreamCup.h"

using testing::ElementsAre;

namespace {
// Each has his position as his role id.
CupMembers cupMembers(std::initializer_list<int> positions) {
  CupMembers members;
  for (int position : positions) {
    auto member = members.emplace_back(make<CupMemberDTO>());
    member->roleId = member->position = position;
  }
  return members;
}

std::vector<int64_t> roleIds(const auto& members) {
  std::vector<int64_t> ids;
  // An empty place shows as 0, so gaps can be compared as well.
  for (const auto& member : members) ids.push_back(member ? member->roleId : 0);
  return ids;
}
}  // namespace

TEST(CupRoom, TheOwnMemberSwapsWithTheFirst) {
  CupRoom room(cupMembers({2, 3, 1, 4}), 1);
  EXPECT_THAT(roleIds(std::array{room.at(0), room.at(1), room.at(2), room.at(3)}), ElementsAre(1, 3, 2, 4));
}

TEST(CupRoom, NewcomersTakeTheSlotsInTheOrderTheyWereLeft) {
  CupRoom room(cupMembers({1, 2, 3}), 1);
  EXPECT_EQ(room.leave(3), 2);
  EXPECT_EQ(room.leave(2), 1);
  EXPECT_EQ(room.leave(2), std::nullopt);
  EXPECT_EQ(room.count(), 1);
  std::vector<std::optional<int>> slots;
  // Slot 2 was left first and goes to 5, slot 1 to 6, and the unused slot 3 to 7. The second 5 is
  // already in, and 8 finds the room full.
  for (const auto& member : cupMembers({5, 5, 6, 7, 8})) slots.push_back(room.join(member));
  EXPECT_THAT(slots, ElementsAre(2, std::nullopt, 1, 3, std::nullopt));
}

TEST(CupDraw, NobodyVanishesUnderATakenCard) {
  CupDraw draw{.undrawn = cupMembers({1, 2, 3, 4})};
  EXPECT_TRUE(draw.turn(2, 1));
  EXPECT_FALSE(draw.turn(3, 1));
  EXPECT_FALSE(draw.turn(3, 9));
  // Card 2 is taken, so member 2 goes to the first free card, 0. The impossible card -7 likewise
  // puts member 3 on card 1.
  EXPECT_TRUE(draw.turn(2, 2));
  EXPECT_TRUE(draw.turn(-7, 3));
  EXPECT_THAT(roleIds(draw.cards), ElementsAre(2, 3, 1, 0));
  EXPECT_THAT(roleIds(draw.undrawn), ElementsAre(4));
}

TEST(DreamCup, SeatsAreThoseOfTheOwnGroup) {
  DreamCup cup;
  // Position 6 belongs to the group 5 to 8, whose missing 7 leaves a gap. An unknown own id, as 99
  // below, gives the group 1 to 4.
  cup.fill(cupMembers({8, 1, 0, 6, 4, 5, 9}), 6);
  EXPECT_THAT(roleIds(cup.seats), ElementsAre(5, 6, 0, 8));
  EXPECT_EQ(cup.mySeat, 1);
  cup.fill(cupMembers({5, 2}), 99);
  EXPECT_THAT(roleIds(cup.seats), ElementsAre(0, 2, 0, 0));
}

TEST(DreamCup, TheScoreSaysHowFarHeHasCome) {
  struct Case {
    int seat, goals[6], opponent;
    bool decided, won, countsToFinal, isOver, isChampion;
  };
  // The goals are pairs for the semi-final of seats 0 and 1, that of 2 and 3, and the final. The
  // opponent is the winner of the other semi-final, or -1 while that is level.
  for (const Case& row : std::initializer_list<Case>{
           {1, {0, 0, 0, 0, 0, 0}, 0, false, false, false, false, false},
           {2, {3, 1, 2, 2, 0, 0}, 3, false, false, false, false, false},
           {2, {0, 0, 2, 1, 0, 0}, -1, true, true, false, false, false},
           {2, {1, 0, 2, 1, 0, 0}, 0, true, true, true, false, false},
           {3, {1, 0, 0, 1, 1, 2}, 0, true, true, true, true, true},
           {3, {0, 1, 0, 1, 2, 1}, 1, true, true, true, true, false},
           {0, {2, 1, 0, 3, 1, 0}, 3, true, true, true, true, true},
           {0, {0, 1, 0, 0, 0, 0}, -1, true, false, false, true, false},
           {0, {0, 1, 1, 0, 1, 0}, 2, true, false, false, true, false},
       }) {
    SCOPED_TRACE(testing::PrintToString(row.seat) + testing::PrintToString(row.goals));
    auto pair = [&](int match) { return Value::list({row.goals[2 * match], row.goals[2 * match + 1]}); };
    DreamCup cup;
    cup.mySeat = row.seat;
    cup.nextMatchAt = 1;  // the semi-final
    cup.setScore(CupScore::read(Value::list({pair(0), pair(1), pair(2), "", 0, 1.8e12})));
    MatchCupVO result = cup.result();
    EXPECT_EQ(result.opPosition, row.opponent);
    EXPECT_EQ(result.fResult, row.decided);
    EXPECT_EQ(result.fWin, row.won);
    EXPECT_EQ(cup.nextMatchAt == 1.8e12, row.countsToFinal);
    // The time stays at 1 until his semi-final is decided. A winner whose opponent is still
    // unknown gets neither 1 nor the time of the final.
    EXPECT_EQ(cup.nextMatchAt == 1, !row.decided);
    EXPECT_EQ(result.isOver(), row.isOver);
    EXPECT_EQ(result.sWin, row.isChampion);
  }
}
