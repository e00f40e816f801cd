#pragma once
#include <array>
#include <deque>
#include <optional>

#include "model/AccountData.h"
#include "model/wire/CupMemberDTO.h"

// The dream cup as plain data: its waiting room, its draw and its bracket. Seats count from 0; 0 meets 1 and 2 meets 3.
using CupMembers = std::vector<Ref<CupMemberDTO>>;
inline constexpr int cupSeats = 4;
CupMembers readCupMembers(const Value& list);  // whatever is no member is left out

// Who waits for the cup to begin. A slot that was left is null until a newcomer takes it.
class CupRoom {
 public:
  CupRoom() = default;
  CupRoom(CupMembers members, int64_t ownId);  // the own member comes first

  // Each answers the slot that has changed.
  std::optional<int> join(const Ref<CupMemberDTO>& member);
  std::optional<int> leave(int64_t roleId);

  Ref<CupMemberDTO> at(int slot) const { return slot < std::ssize(slots_) ? slots_[slot] : nullptr; }
  int count() const { return static_cast<int>(slots_.size() - emptied_.size()); }

 private:
  CupMembers slots_;
  std::deque<int> emptied_;  // the earliest first
};

// The cards that reveal the positions which the server has given.
struct CupDraw {
  CupMembers undrawn;
  std::array<Ref<CupMemberDTO>, cupSeats> cards;  // null while face down

  bool turn(int card, int64_t roleId);  // in place of a card that is taken, the first free one
};

// The score push.
struct CupScore {
  enum Match { firstSemiFinal, secondSemiFinal, finalMatch };
  static CupScore read(const Value& body);

  std::array<std::array<int, 2>, 3> goals{};  // of each match; equal while it is undecided
  std::string message;
  double nextMatchAt = 0;  // server time

  bool isDecided(int match) const { return goals[match][0] != goals[match][1]; }
  int winner(int match) const;  // a seat, or -1
};

// How far the manager has come. "f" is the first round, "s" the second.
struct MatchCupVO {
  MatchCupVO(const CupScore& score, int seat);

  int myPosition, opPosition;  // the opponent is -1 while there is none
  bool fResult, fWin, fOtherResult, sWin;
  int rounds;  // 2 once the final is decided

  bool awaitsFinal() const { return fWin && fOtherResult; }
  bool isOver() const { return (fResult && !fWin) || rounds == 2; }
  int nextRound() const { return fWin && rounds == 1 ? 2 : 1; }  // after a cup's end the next one's
};

// The bracket that the manager plays in.
struct DreamCup : AccountData {
  std::array<Ref<CupMemberDTO>, cupSeats> seats;
  int mySeat = 0;
  bool isDrawn = false;  // the draw has begun since he last signed up
  std::optional<CupScore> score;
  bool isAnnounced = false;           // the score's message has been shown
  std::optional<double> nextMatchAt;  // server time

  void fill(const CupMembers& all, int64_t ownId);  // of a larger cup only his own group is kept
  void setScore(const CupScore& pushed);
  void forgetScore();
  MatchCupVO result() const { return {score.value_or(CupScore()), mySeat}; }
  void resetAccount() override { *this = DreamCup(); }
};
