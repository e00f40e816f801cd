/*
 * Works out who meets whom in the finals from the list of finalists and the matches of each round.
 * Managers stand in slots, neighbouring slots form a tie, and the winners of one round are the
 * slots of the next. An id of 0 marks an empty slot throughout, so gaps keep their place and don't
 * shift the others.
 */
#include "module/worldCupFinals/FinalsBracket.h"

// The number of rounds so far picks the name: three give 1/4决赛. None, or more than the table
// knows, give an empty text.
std::string FinalsBracket::roundName() const {
  constexpr const char* matchLun[] = {"", "1/16决赛", "1/8决赛", "1/4决赛", "半决赛", "季军赛", "夺冠赛"};
  return rounds.size() < std::size(matchLun) ? matchLun[rounds.size()] : "";
}

Ref<WorldCupRoleVO> FinalsBracket::getRole(int64_t roleId) const {
  for (const auto& role : finalists)
    if (role && role->roleId == roleId) return role;
  return nullptr;
}

FinalsBracket::Slots FinalsBracket::group(int number) const {
  Slots slots(8);
  // Groups count from 1 and take eight finalists each, so group 2 starts at index 8.
  size_t index = (number - 1) * slots.size();
  for (int64_t& slot : slots) {
    if (index < finalists.size() && finalists[index]) slot = finalists[index]->roleId;
    index++;
  }
  return slots;
}

// A missing match still fills two slots with 0, which keeps the second semi-final in slots 2 and
// 3. Before the finals there are four zeros.
FinalsBracket::Slots FinalsBracket::semiFinalists() const {
  Slots slots;
  if (finalsStarted())
    for (const auto& match : rounds[semiFinals])
      slots.insert(slots.end(), {match ? match->homeId : 0, match ? match->guestId : 0});
  slots.resize(4);
  return slots;
}

// A match is found by its two managers, so that a pair without one doesn't shift the others.
FinalsBracket::Tie FinalsBracket::tie(int round, const Slots& slots, size_t first, size_t second) const {
  int64_t one = slots[first], other = slots[second];
  // An empty slot or a round not yet reached gives a tie with only its slot numbers.
  if (one && other && round < std::ssize(rounds))
    for (const auto& match : rounds[round])
      if (match && std::minmax(match->homeId, match->guestId) == std::minmax(one, other)) {
        int64_t winner = match->winTeamId();
        return {first, second, match->vsTf(one), winner, winner == one, winner == other};
      }
  return {first, second};
}

std::vector<FinalsBracket::Tie> FinalsBracket::ties(int round, const Slots& slots) const {
  std::vector<Tie> all;
  for (size_t first = 0; first + 1 < slots.size(); first += 2) all.push_back(tie(round, slots, first, first + 1));
  return all;
}

// The order is kept, so eight slots lead to four winners, then two, then one.
FinalsBracket::Slots FinalsBracket::winners(const std::vector<Tie>& ties) {
  Slots slots;
  for (const Tie& tie : ties) slots.push_back(tie.winnerId);
  return slots;
}

// Both medal matches pair one manager from each semi-final, so slots 0 and 1 are tried against 2
// and 3. A tie that has a score is the one played.
FinalsBracket::Tie FinalsBracket::medalTie(Round round) const {
  Slots slots = semiFinalists();
  for (size_t first : {0, 1})
    for (size_t second : {2, 3})
      if (Tie found = tie(round, slots, first, second); !found.score.empty()) return found;
  return {};
}

std::array<int, 4> FinalsBracket::places() const {
  std::array<int, 4> places{};
  for (auto [round, winnersPlace] : {std::pair{grandFinal, 1}, {thirdPlace, 3}})
    if (Tie tie = medalTie(round); tie.winnerId) {
      // The loser's place is one below the winner's: if the second wins the final, he gets 1 + 0
      // and the first 1 + 1. The match for third gives 3 and 4 likewise, and 0 means undecided.
      places[tie.first] = winnersPlace + tie.secondWon;
      places[tie.second] = winnersPlace + tie.firstWon;
    }
  return places;
}
