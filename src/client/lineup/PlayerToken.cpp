/*
 * Draws one place of a line-up and keeps its look in step with the member, slot and lock it is
 * given. A new member and a PLAYER_CHANGED notification both rebuild the photo in showPlayer,
 * which ends in showSlot, so member and slot may be set in either order. Pulse, glow and flash
 * share the token's own filter, where the last to write wins, while moving, fading and graying act
 * on the face inside it.
 */
#include "lineup/PlayerToken.h"

#include "display/Tweens.h"
#include "model/notifications.h"
#include "quick/PhotoUtil.h"
#include "runtime/Layers.h"
#include "runtime/Module.h"

namespace {
constexpr double flightSeconds = 0.5, choiceSeconds = 0.3, choiceHeight = 5;
constexpr int white = 0xFFFFFF;
}  // namespace

PlayerToken::PlayerToken(Place where, Ref<Container> emptySeat)
    : Button(make<Container>()), where(where), face_(skinSprite()), emptySeat_(std::move(emptySeat)) {
  if (emptySeat_) face_->add(emptySeat_);
  setMember(nullptr);
  Module::Listen(scope(), {NativeEvent::PLAYER_CHANGED, [this](const Ref<PlayerDTO>& changed) {
                             if (changed && member_ && member_->playerXmlId == changed->xmlPlayerId) showPlayer();
                           }});
}

void PlayerToken::setMember(Ref<MatchPlayerVO> member) {
  member_ = std::move(member);
  showPlayer();
  if (drag) drag->touchable = member_ != nullptr;
  rename();
}

void PlayerToken::showPlayer() {
  player_ = member_ ? member_->playerBaseVO() : nullptr;
  // With 30 in the match against 25 of his own he is shown at 30; a lower or equal match level
  // leaves his own standing.
  if (player_ && member_->playerLevel > player_->playerLevel)  // a match may lend him some levels
    player_ = player_->atLevel(member_->playerLevel);
  if (photo_) photo_->dispose();
  photo_ = PhotoUtil::GetPlayerSmallPhoto(player_);
  if (photo_) face_->add(photo_);
  if (emptySeat_) emptySeat_->visible = !photo_;
  showSlot();
}

void PlayerToken::setSlot(int slot) {
  slot_ = slot;
  showSlot();
}

void PlayerToken::showSlot() {
  // A slot of -1 stands for no slot, and then the two labels keep what the photo came with.
  if (!photo_ || slot_ < 0) return;
  photo_->child<TextField>("tfPosition")->text = player_->GetFitPositionStrByFormatioinCoord(slot_);
  photo_->child<TextField>("strengthTf")->text = std::to_string(player_->getFightingStrength(true, true, slot_));
}

void PlayerToken::setLock(Ref<RoleBackUpVO> lock) {
  lock_ = std::move(lock);
  if (emptySeat_) {
    auto label = emptySeat_->child<TextField>("tfLabel");
    emptySeat_->child<Node>("imgLock")->visible = label->visible = isLocked();
    if (isLocked()) label->text = lock_->needsLevel() ? std::to_string(lock_->unlockValue) + "级解锁" : "解锁";
  }
  rename();
}

void PlayerToken::rename() {
  // The member comes before the lock: id 7 gives "player_7" even on a locked seat, and a place
  // that never got a lock counts as "unlocked".
  name = member_ ? "player_" + std::to_string(member_->playerXmlId) : isLocked() ? "locked" : "unlocked";
}

void PlayerToken::setShining(bool shining) {
  // Without this return a repeated call would start the pulse again at its first frame.
  if (shining == bool(shine_)) return;
  shine_ = shining ? std::make_unique<Scope>() : nullptr;
  filter = nullptr;
  if (!shining) return;
  on(Event::enterFrame, *shine_, [this, frame = 0](Event&) mutable {
    // Each value holds for two frames, so frames 0 and 1 give 0.65, frames 6 and 7 give -0.095,
    // and frame 8 starts over.
    constexpr double brightness[] = {0.65, 0.225, 0.01, -0.095};
    filter = Filter::brightness(brightness[frame++ / 2 % std::size(brightness)]);
  });
}

void PlayerToken::setChosen(bool chosen) {
  filter = chosen ? Filter::ofGlow(white) : nullptr;
  tween(scope(), *face_, choiceSeconds).to(&Node::y, chosen ? -choiceHeight : 0);
}

void PlayerToken::setGray() {
  gray_ = true;
  face_->filter = Filter::gray();
}

// The face moves, not the token: a change of formation may move that meanwhile.
void PlayerToken::dropIn() {
  constexpr double height = 30, overshoot = 5;
  visible = true;
  face_->y = -height;
  face_->alpha = 0;
  tween(scope(), *face_, 0.4).to(&Node::y, overshoot).to(&Node::alpha, 1).onEnd([this] {
    tween(scope(), *face_, 0.2).to(&Node::y, 0);
  });
  shine_ = std::make_unique<Scope>();
  // The flash runs 1.3, 1.1, 0.9 and so on down to -0.1, which is eight frames. setShining comes
  // last because it ends the scope that this handler is bound to.
  on(Event::enterFrame, *shine_, [this, tenths = 15](Event&) mutable {
    tenths -= 2;
    filter = Filter::brightness(tenths / 10.0);
    if (tenths <= 0) setShining(false);
  });
}

void PlayerToken::returnHome() {
  // `home` only holds in the parent where the drag began; under another one the starting point is
  // converted from the stage. The token must have a drag.
  Point at = drag->parent == drag->initParent ? home : drag->parent->fromStage(drag->initPt);
  drag->parent->add(shared_from_this());
  drag->restoreInitPt();
  place(at.x, at.y);
}

void PlayerToken::flyFrom(Point stage) {
  if (!photo_) return;
  const Container& air = *layers().layerDrag;
  // Both ends are taken in the layer's coordinates before the photo changes its parent. The target
  // is fixed here, so if the token moves meanwhile, the photo joins it only on landing.
  Point from = air.fromStage(stage), to = air.fromStage(toStage({}));
  layers().layerDrag->add(photo_);
  photo_->place(from.x, from.y);
  photo_->touchable = false;
  tween(photo_->scope(), *photo_, flightSeconds).move(to.x, to.y).onEnd([this] {
    face_->add(photo_);
    photo_->place(0, 0);
    photo_->touchable = true;
  });
}

void PlayerToken::dispose() {
  // A photo in flight hangs in the drag layer and not below this token, so it is disposed by name.
  if (photo_) photo_->dispose();
  Button::dispose();
}

void dropInRows(const std::vector<Tokens>& rows, Scope& scope, std::function<void()> done) {
  constexpr double rowMs = 200;
  double wait = 0;
  for (const Tokens& row : rows) {
    // An empty row takes no time: rows of 4, 0 and 3 tokens start at 0 and 200 ms, and `done`
    // follows at 400 ms.
    if (row.empty()) continue;
    // The row is copied, which keeps its tokens alive until the timer fires; some may have been
    // disposed by then.
    timers().after(wait, scope, [row] {
      for (const auto& token : row)
        if (!token->disposed()) token->dropIn();
    });
    wait += rowMs;
  }
  timers().after(wait, scope, std::move(done));
}
