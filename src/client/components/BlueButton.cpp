/*
 * Shows given content as a button that shrinks while pressed and sends triggered when the finger
 * is lifted. A touch must begin on the enabled button; leaving its bounds, disabling it or a
 * cancelled touch ends the press without a tap.
 */
#include "components/BlueButton.h"

BlueButton::BlueButton(const Ref<Container>& content) : content_(content ? content : make<Container>()) {
  add(content_);
  touchGroup = true;
  skin_ = content_->findChild("_upSkin");
  on(Event::touch, scope(), [this](Event& event) { onTouch(event.touches.front()); });
}

std::string BlueButton::textOf(std::string_view name) const {
  auto field = content_->findChild<TextField>(name);
  return field ? field->text : "";
}

void BlueButton::setTextOf(std::string_view name, const std::string& text) {
  if (auto field = content_->findChild<TextField>(name)) field->text = text;
}

void BlueButton::setEnabled(bool enabled) {
  if (enabled == enabled_) return;
  enabled_ = enabled;
  // Gives up a press under way, so lifting the finger later sends nothing.
  press(false);
  if (!disabledSkin_ || !skin_) return;
  content_->replace(enabled ? *disabledSkin_ : *skin_, enabled ? skin_ : disabledSkin_);
}

void BlueButton::press(bool pressed) {
  pressed_ = pressed;
  Rect size = content_->bounds();
  content_->scale(pressed ? 0.9 : 1);
  // Shrinking to 0.9 frees a tenth, and half of it on each side keeps the centre in place: 200
  // wide becomes 180, moved by 10.
  content_->place(pressed ? 0.05 * size.width : 0, pressed ? 0.05 * size.height : 0);
}

void BlueButton::onTouch(const Touch& touch) {
  if (touch.phase == TouchPhase::began && enabled_) press(true);
  if (!pressed_) return;
  // Coming back doesn't press again, since only a touch that begins does.
  if (touch.phase == TouchPhase::moved && !boundsOnStage().contains(touch.stage)) press(false);
  if (touch.phase != TouchPhase::ended) return;
  // Back at full size before the listeners run.
  press(false);
  if (!touch.cancelled) send(Event::triggered, {}, true);
}

void PlayerInfoButton::setPhoto(const Ref<Image>& photo) {
  auto old = this->photo();
  if (photo == old) return;
  if (old) {
    // The place is copied while the old photo is still there.
    if (photo) photo->place(old->x, old->y);
    old->removeFromParent(true);
  }
  if (!photo) return;
  photo->name = "_photo";
  content()->add(photo);
}
