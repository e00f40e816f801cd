/*
 * Sets up and checks one tutorial step, the exchange of a bench forward with one on the pitch.
 * start() picks the two tokens, notes their players and blocks the other tokens; finish() compares
 * against those notes and lifts the block.
 */
#include "module/nationFormation/ForwardLesson.h"

namespace {
constexpr int qualityA = 4;

Tokens forwardsOf(Tokens tokens, int quality = 0) {  // 0: of any
  std::erase_if(tokens, [quality](const auto& token) {
    return token->line() != PlayerVO::POSITION_FORWARD || (quality && token->player()->quality != quality);
  });
  return tokens;
}
}  // namespace

GuideAnswer ForwardLesson::start() {
  const Tokens &bench = editor_.bench.tokens(), &pitch = editor_.pitch.tokens();
  Tokens seats = forwardsOf(bench), slots = forwardsOf(pitch);
  if (seats.empty() || slots.empty()) return false;
  if (Tokens waiting = forwardsOf(bench, qualityA); !waiting.empty()) {
    seat_ = waiting.back();
    slot_ = slots.back();
  } else if (Tokens playing = forwardsOf(pitch, qualityA); !playing.empty()) {  // he must go to the bench first
    seat_ = seats.back();
    slot_ = playing.front();
    auto star = slot_->member();
    // After this exchange the quality A forward sits on the bench, as in the first case, so the
    // rest needs no distinction.
    slot_->setMember(seat_->member());
    seat_->setMember(star);
    editor_.updateStrength();
  } else {
    return false;
  }
  // Noted after any exchange above, as finish() looks for the reverse of this state.
  star_ = seat_->member();
  starter_ = slot_->member();
  for (const auto& token : editor_.tokens()) token->touchable = token == seat_ || token == slot_;
  return std::vector<Ref<Node>>{seat_, slot_};
}

bool ForwardLesson::finish() {
  // A null seat_ means that start() hasn't found a pair yet.
  if (!seat_ || seat_->member() != starter_ || slot_->member() != star_) return false;
  for (const auto& token : editor_.tokens()) token->touchable = true;
  return true;
}
