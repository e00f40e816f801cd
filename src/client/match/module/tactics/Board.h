#pragma once
#include "match/controllers/MatchSession.h"
#include "match/models/judgement.h"
#include "model/MatchLineup.h"

namespace match {

// What the parts of the tactics board share: the two line-ups, and whose attack is looked at. The sides stay as they
// were at its opening, also over half time.
class Board {
 public:
  explicit Board(MatchSession& session);

  MatchLineup& draft;   // the coach's; nothing of it counts until it is saved
  bool attacks = true;  // the tab: his routine against the opponent, or the opponent's against him

  bool knowsLineup() const;  // the server may never have told his

  // `mine` is the coach's side, else the opponent's.
  bool isLeft(bool mine) const { return mine == isMyLeft_; }
  int objectOf(bool mine, int slot) const { return (mine == isMyMain_ ? 1 : 1 + teamSize) + slot; }
  BoardPoints places(bool mine) const;  // where its players are shown
  std::string formationName(bool mine) const;

  double basePower() const { return attacks ? myPower_ : otherPower_; }  // of the attacking side
  void countPower();                                                     // the coach's, from the draft

  std::vector<Ref<StanceInfo>> stances() const;  // of his formation, that suit his routine
  void chooseRoutine(int id);                    // with the first stance that suits it
  std::optional<Judgement> judge() const;

 private:
  const MatchLineup& lineup(bool mine) const { return mine ? draft : other_; }
  BoardShape shape(bool mine) const;
  BoardPoints points(bool mine) const { return layOutTeam(shape(mine), shape(!mine)); }
  JudgedTeam team(bool mine) const;

  const bool isMyMain_, isMyLeft_;
  MatchLineup other_;
  double myPower_, otherPower_;
};

}  // namespace match
