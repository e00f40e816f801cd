/*
 * Lets two tokens swap their members by a drag or by two taps; the tokens themselves keep their
 * homes. A drag runs through onMove(), which keeps the token underneath as target_ and lights it,
 * and ends in onDrop(); a first tap sets chosen_ and a second one swaps. Both ways meet in
 * exchange(), which refuses what breaks the goalkeeper rule. Tokens are held weakly, so one
 * replaced by a new fill isn't kept alive here.
 */
#include "lineup/PlayerExchange.h"

#include "quick/prompts.h"
#include "runtime/Layers.h"
#include "utils/texts.h"

namespace {
constexpr int keeperText = 5001;

// On the pitch a goalkeeper is only replaced by a goalkeeper.
bool breaksKeeperRule(const PlayerToken& one, const PlayerToken& other) {
  // A keeper on the pitch and an outfield substitute break the rule; two keepers, or two tokens
  // off the pitch, don't.
  bool onPitch = one.where == PlayerToken::pitch || other.where == PlayerToken::pitch;
  bool keeper = one.line() == PlayerVO::POSITION_GUARD || other.line() == PlayerVO::POSITION_GUARD;
  return onPitch && keeper && one.line() != other.line();
}

Ref<PlayerToken> placeUnder(const PlayerToken& token, const std::vector<Ref<PlayerToken>>& places) {
  return token.drag->placeBelow<PlayerToken>(places, [&](const PlayerToken& place) {
    return &place != &token && !place.isLocked() && !place.isGray() && place.visible && place.touchable;
  });
}
}  // namespace

PlayerExchange::PlayerExchange(const Pitch& pitch, const Bench& bench, const Node& benchSide, bool forMatch)
    : pitch_(pitch), bench_(bench), benchSide_(benchSide), forMatch_(forMatch) {}

void PlayerExchange::add(PlayerToken& token) {
  if (token.isGray()) return;
  token.drag = std::make_unique<Drag>(token, layers().layerDrag);
  token.drag->touchable = token.member() != nullptr;
  token.drag->moveCall = [this, &token](Drag&) { onMove(token); };
  token.drag->endCall = [this, &token](Drag&) { onDrop(token); };
  if (forMatch_)
    token.drag->placeShare = token.drag->leastOverlap = 1;
  else
    token.on(Event::triggered, scope_, [this, &token](Event&) { onTap(token); });
}

void PlayerExchange::choose(PlayerToken& token) {
  chosen_ = std::static_pointer_cast<PlayerToken>(token.shared_from_this());
  token.setChosen(true);
}

void PlayerExchange::deselect() {
  if (auto chosen = chosen_.lock()) chosen->setChosen(false);
  chosen_.reset();
}

void PlayerExchange::onTap(PlayerToken& token) {
  if (!token.member() || dragged_.lock()) return;  // an empty seat, or another finger has somebody in the air
  auto chosen = chosen_.lock();
  if (!chosen) return choose(token);
  deselect();
  if (chosen.get() == &token) return;
  // Two tokens from outside pitch and bench don't swap; the second becomes the new choice.
  if (chosen->where == PlayerToken::others && token.where == PlayerToken::others) return choose(token);
  // Both places are read before the first flyFrom(), which starts a token from elsewhere.
  Point here = token.toStage({}), there = chosen->toStage({});
  if (!exchange(*chosen, token)) return;
  chosen->flyFrom(here);
  token.flyFrom(there);
  done();
}

bool PlayerExchange::exchange(PlayerToken& one, PlayerToken& other) {
  if (breaksKeeperRule(one, other)) {
    Quick::openPrompt(Quick::getLanguage(keeperText));
    return false;
  }
  auto member = one.member();
  one.setMember(other.member());
  other.setMember(member);
  // Called unchecked, so `exchanged` must be set before players can be swapped.
  exchanged(one, other);
  return true;
}

// A substitute who is back over the bench still goes to the player whom he was over last, and so does one from the
// pitch who is over an empty seat.
void PlayerExchange::onMove(PlayerToken& token) {
  if (dragged_.lock().get() != &token) {
    deselect();
    dragged_ = std::static_pointer_cast<PlayerToken>(token.shared_from_this());
    token.onTouchMoved();  // it no longer looks pressed
  }
  bool overBench = token.toStage({}).x >= benchSide_.toStage({}).x;
  if (overBench && token.where == PlayerToken::bench) return;
  auto target = placeUnder(token, overBench ? bench_.tokens() : pitch_.tokens());
  // Nothing underneath clears the target, while an empty seat leaves the last one in force, unless
  // the token is one of `others`, which may go to a free seat.
  if (!target || target->member() || token.where == PlayerToken::others) aim(target);
}

void PlayerExchange::aim(const Ref<PlayerToken>& target) {
  auto before = target_.lock();
  if (before == target) return;
  if (before) before->setShining(false);
  if (target) target->setShining(true);
  target_ = target;
}

void PlayerExchange::onDrop(PlayerToken& token) {
  // Read before aim(nullptr) forgets it. After a refused swap the token still flies home and
  // `done` is still called.
  auto target = token.drag->cancelled ? nullptr : target_.lock();
  aim(nullptr);
  dragged_.reset();
  deselect();  // a short drag is a tap as well
  Point from = token.toStage({});
  token.returnHome();
  if (target && exchange(token, *target)) target->flyFrom(from);
  token.flyFrom(from);
  done();
}

void PlayerExchange::cancelDrag() {
  auto token = dragged_.lock();
  if (!token) return;
  // With the target gone onDrop() finds nobody to swap with, and the token just returns.
  aim(nullptr);
  token->drag->touchable = false;
  onDrop(*token);
}
