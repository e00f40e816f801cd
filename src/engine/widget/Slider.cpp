/*
 * Turns the value into a place for the thumb, and the place of a finger back into a value. Touches
 * go through setValue, which rounds, clamps and sends the change; arrange then reads value() and
 * moves the thumb.
 */
#include "widget/Slider.h"

Slider::Slider() : track(add(make<Skins>())), thumb(add(make<Skins>())) {
  touchGroup = true;
  on(Event::touch, scope(), [this](Event& event) { onTouch(event.touches.front()); });
}

// Clamped on reading too, since the limits can change after the value was set.
double Slider::value() const { return std::clamp(value_, minimum, std::max(minimum, maximum)); }

void Slider::setValue(double value) {
  // Steps count from minimum: with minimum 5 and step 10, 17 becomes 15.
  if (step > 0) value = minimum + std::round((value - minimum) / step) * step;
  value = std::clamp(value, minimum, std::max(minimum, maximum));
  if (value == value_) return;
  value_ = value;
  send(Event::change);
}

void Slider::arrange() {
  auto state = Skins::stateOf(false, finger_ >= 0, isEnabled);
  Node* line = track->show(state);
  if (line && width_ >= 0) line->setWidth(width_);
  thumb->show(state);
  double high = std::max(track->height(), thumb->height());
  double share = maximum > minimum ? (value() - minimum) / (maximum - minimum) : 0;
  track->y = (high - track->height()) / 2;
  thumb->place(share * room(), (high - thumb->height()) / 2);
}

double Slider::room() const { return (width_ >= 0 ? width_ : track->width()) - thumb->width(); }

void Slider::onTouch(const Touch& touch) {
  double at = touch.in(*this).x;
  if (touch.phase == TouchPhase::began && finger_ < 0 && isEnabled) {
    Rect held = thumb->boundsInParent();
    // finger_ stays unset here, so this touch can't go on to drag.
    if (at < held.x || at >= held.right()) return setValue(value() + (at < held.x ? -page : page));
    finger_ = touch.id;
    grip_ = at - held.x;
    send(dragStart);
  } else if (touch.id == finger_ && touch.phase == TouchPhase::moved) {
    // With room 200, grip 10 and the finger at 60, a range of 0 to 100 gives 25.
    if (room() > 0) setValue(minimum + (at - grip_) / room() * (maximum - minimum));
  } else if (touch.id == finger_ && touch.phase == TouchPhase::ended) {
    finger_ = -1;
    send(dragEnd);
  }
}
