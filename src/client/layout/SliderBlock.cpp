/*
 * A switch with two ends: the block follows the finger and snaps to the nearer end when it lifts.
 * Touches anywhere in the slider's parent count, if it has one.
 */
#include "layout/SliderBlock.h"

SliderBlock::SliderBlock(Container& slider, bool state)
    : slider_(slider),
      block_(slider.child<Node>("imgBlock")),
      end_(slider.child<Node>("imgBg")->width() - block_->width() + 2) {
  setState(state);
  block_->touchable = false;
  Container& around = slider.parent() ? *slider.parent() : slider;
  around.on(Event::touch, scope_, [this](Event& event) { onTouch(event.touches.at(0)); });
}

void SliderBlock::setState(bool state) {
  state_ = state;
  block_->x = state ? end_ : 0;
}

void SliderBlock::onTouch(const Touch& touch) {
  if (touch.phase == TouchPhase::moved) block_->x = std::clamp(block_->x + touch.stage.x - last_.x, 0.0, end_);
  // Kept for each phase, so the first move is measured from the touch.
  last_ = touch.stage;
  if (touch.phase != TouchPhase::ended) return;
  // With `end_` at 62, 31 is off and 32 on. The event is sent even if the state is as before.
  setState(block_->x > end_ / 2);
  slider_.send(stateChange, Value::map({{"state", state_}}));
}
