#pragma once
#include <array>

#include "model/wire/WorldCupGroupVO.h"
#include "model/wire/WorldCupRoleVO.h"

// The knock-out of 32 as far as it has been played. Slots hold role ids; 0 is a slot that nobody has reached.
//
//   auto first = bracket.ties(0, bracket.group(2));
//   auto second = bracket.ties(1, FinalsBracket::winners(first));
struct FinalsBracket {
  enum Round { quarterFinals = 2, semiFinals, thirdPlace, grandFinal };  // counted from 0
  using Slots = std::vector<int64_t>;

  // Two slots, and the match between them as the first one sees it.
  struct Tie {
    size_t first = 0, second = 0;
    std::string score;     // "?:?" without a result; empty without a match
    int64_t winnerId = 0;  // 0 without a result
    bool firstWon = false, secondWon = false;
  };

  std::vector<Ref<WorldCupRoleVO>> finalists;  // eight a group; neighbours meet in the first round
  std::vector<std::vector<Ref<WorldCupGroupVO>>> rounds;

  bool finalsStarted() const { return rounds.size() > semiFinals; }
  std::string roundName() const;
  Ref<WorldCupRoleVO> getRole(int64_t roleId) const;  // null when it is no finalist's

  Slots group(int number) const;  // 1 to 4
  Slots semiFinalists() const;
  std::vector<Tie> ties(int round, const Slots& slots) const;  // of slots 0 and 1, 2 and 3, …
  static Slots winners(const std::vector<Tie>& ties);

  Tie medalTie(Round round) const;    // third place or final: between one slot of each semi-final
  std::array<int, 4> places() const;  // of the semi-finalists, 1 to 4; 0 while undecided

 private:
  Tie tie(int round, const Slots& slots, size_t first, size_t second) const;
};
