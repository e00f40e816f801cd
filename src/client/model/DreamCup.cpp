/*
 * Keeps track of a cup for four, from the waiting room through the draw to the bracket. Members
 * are found by role id, while rooms, cards and brackets address them by index. A pushed score is
 * stored as it comes, and the manager's own progress is worked out from it and his seat whenever
 * it is asked for.
 */
#include "model/DreamCup.h"

#include <algorithm>

namespace {
// Skips null entries, so slots that were left can stay in the list.
auto findCupMember(auto& members, int64_t roleId) {
  return std::ranges::find_if(members, [roleId](const auto& member) { return member && member->roleId == roleId; });
}
}  // namespace

CupMembers readCupMembers(const Value& list) {
  CupMembers members;
  for (const Value& item : list.items())
    if (auto member = item.record<CupMemberDTO>()) members.push_back(member);
  return members;
}

CupRoom::CupRoom(CupMembers members, int64_t ownId) : slots_(std::move(members)) {
  // The swap comes before the cut to four, or the own member could be cut off.
  if (auto own = findCupMember(slots_, ownId); own != slots_.end()) std::iter_swap(own, slots_.begin());
  if (slots_.size() > cupSeats) slots_.resize(cupSeats);
}

std::optional<int> CupRoom::join(const Ref<CupMemberDTO>& member) {
  if (!member || count() == cupSeats || findCupMember(slots_, member->roleId) != slots_.end()) return std::nullopt;
  // With no gaps the list's size equals count(), so the new slot is count() - 1. Otherwise the gap
  // that opened first is filled: after slots 3 and 1 were left, the next newcomer takes 3.
  if (emptied_.empty()) {
    slots_.push_back(member);
    return count() - 1;
  }
  int slot = emptied_.front();
  emptied_.pop_front();
  slots_[slot] = member;
  return slot;
}

// The slot is emptied, not erased, so that the others keep their numbers. A second call for the
// same member finds nobody, so a slot isn't queued twice.
std::optional<int> CupRoom::leave(int64_t roleId) {
  auto slot = findCupMember(slots_, roleId);
  if (slot == slots_.end()) return std::nullopt;
  *slot = nullptr;
  return emptied_.emplace_back(slot - slots_.begin());
}

bool CupDraw::turn(int card, int64_t roleId) {
  auto member = findCupMember(undrawn, roleId);
  bool isFree = card >= 0 && card < cupSeats && !cards[card];
  auto place = isFree ? cards.begin() + card : std::find(cards.begin(), cards.end(), nullptr);
  // Nothing has changed yet when this fails: the member has been drawn before, or no card is free.
  if (member == undrawn.end() || place == cards.end()) return false;
  *place = *member;
  undrawn.erase(member);
  return true;
}

// [first semi-final, second semi-final, final, message, _, time of the next match]
CupScore CupScore::read(const Value& body) {
  CupScore score{.message = body[3].is<std::string>() ? body[3].toText() : "",
                 .nextMatchAt = static_cast<double>(body[5].toInt64())};
  for (size_t match = 0; match < score.goals.size(); match++)
    score.goals[match] = {body[match][0].toInt(), body[match][1].toInt()};
  return score;
}

// The final's sides are the winners of the semi-finals, hence the recursion. With 1:2 in the
// final, side 1 won, and 3:0 in the second semi-final makes that seat 2 * 1 + 0 = 2.
int CupScore::winner(int match) const {
  if (!isDecided(match)) return -1;
  int side = goals[match][0] < goals[match][1];
  return match == finalMatch ? winner(side) : 2 * match + side;
}

MatchCupVO::MatchCupVO(const CupScore& score, int seat) : myPosition(seat) {
  int own = seat / 2, other = 1 - own;
  fResult = score.isDecided(own);
  fWin = score.winner(own) == seat;
  fOtherResult = score.isDecided(other);
  // Until his semi-final is decided he faces his neighbour, seat 2 against 3. After it, the
  // opponent is the other semi-final's winner, or -1 while that one is open.
  opPosition = fResult ? score.winner(other) : seat ^ 1;
  rounds = score.isDecided(CupScore::finalMatch) ? 2 : 1;
  sWin = score.winner(CupScore::finalMatch) == seat;
}

// Positions count from 1, in groups of four: position 7 is place 6, so group 1 and seat 2, and
// positions 5 to 8 are kept. Without an own member, it is seat 0 of the first group. The list must
// hold no null.
void DreamCup::fill(const CupMembers& all, int64_t ownId) {
  auto own = findCupMember(all, ownId);
  int ownPlace = own == all.end() ? 0 : std::max((*own)->position, 1) - 1;
  mySeat = ownPlace % cupSeats;
  seats = {};
  for (const auto& member : all)
    if (member->position > 0 && (member->position - 1) / cupSeats == ownPlace / cupSeats)
      seats[(member->position - 1) % cupSeats] = member;
}

void DreamCup::setScore(const CupScore& pushed) {
  // Stored first, because result() reads it.
  score = pushed;
  isAnnounced = false;
  if (result().fResult) nextMatchAt.reset();  // the semi-final's
  if (result().awaitsFinal()) nextMatchAt = pushed.nextMatchAt;
}

void DreamCup::forgetScore() {
  score.reset();
  nextMatchAt.reset();
}
