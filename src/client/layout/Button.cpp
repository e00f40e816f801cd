/*
 * Shows a skin as a button with an optional label, a disabled look and a countdown that locks it.
 * Everything visible hangs in content_, which shrinks while touched; shown_ is whichever skin is
 * in it now and decides the bounds. A label may come from within the skin or be made by setText,
 * which therefore runs after setSkin in the constructor.
 */
#include "layout/Button.h"

#include "base/Slots.h"
#include "load/SoundUtil.h"

namespace {
constexpr double pressedScale = 0.9;
}

Button::Button(Ref<Node> skin, const std::string& text, const std::string& textFont)
    : tap(Triggered::on(*this)), content_(make<Container>()), textFont_(textFont) {
  add(content_);
  touchGroup = true;
  tap.maxTime = 450;
  setSkin(std::move(skin));
  if (!text.empty()) setText(text);
}

Rect Button::bounds() const { return shown_ ? shown_->boundsInParent() : Rect(); }

void Button::setSkin(Ref<Node> skin) {
  if (skin == skin_) return;
  if (label_) label_->removeFromParent(true);
  label_ = nullptr;
  // A disabled skin on show is only taken out, not disposed, as it serves the next skin too.
  if (shown_ && shown_ != skin_) content_->remove(*shown_);
  if (skin_) skin_->removeFromParent(true);
  skin_ = shown_ = std::move(skin);
  if (skin_) content_->add(skin_, 0);
  if (auto parts = skinSprite(); parts && parts->count() > 1) {
    // The label is the skin's second child if that is a text field, else the child named "btnTf".
    label_ = std::dynamic_pointer_cast<TextField>(parts->at(1));
    if (!label_) label_ = parts->findChild<TextField>("btnTf");
  }
  // setEnabled ignores an unchanged state, so the flag goes back to true before the button is
  // disabled again.
  if (!std::exchange(enabled_, true)) setEnabled(false);  // the new one too
}

void Button::setEnabled(bool enabled) {
  if (enabled == enabled_) return;
  enabled_ = enabled;
  // Without a disabled skin the normal one stays and is turned gray.
  Ref<Node> next = enabled || !disabledSkin_ ? skin_ : disabledSkin_;
  if (!next) return;
  if (next == shown_) {
    if (enabled)
      next->filter = nullptr;
    else if (!next->filter)
      next->filter = Filter::gray();
    return;
  }
  if (shown_) {
    shown_->filter = nullptr;
    content_->remove(*shown_);
  }
  content_->add(next, 0);
  shown_ = next;
  // The label may have been inside the skin just removed; here it moves above the new one.
  if (label_) content_->add(label_, 1);
}

Ref<TextField> Button::makeText() const {
  Rect size = bounds();
  TextFormat format{textFont_.empty() ? "Verdana" : textFont_, textSize, textColor};
  auto text = make<LayoutTextField>(size.width, size.height, "", format);
  text->place(size.x, size.y);
  text->touchable = false;
  return text;
}

void Button::setText(const std::string& text) {
  if (!label_) {
    label_ = makeText();
    if (hasTextFilter) label_->filter = Filter::label();
    content_->add(label_);
  }
  label_->text = text;
}

void Button::setTextFont(const std::string& font) {
  textFont_ = font;
  if (label_) label_->format.font = font;
}

void Button::setCoolTime(int seconds) {
  // Ends an earlier countdown, or two timers would count at once.
  timers().cancel(coolTimer_);
  coolTime_ = seconds;
  coolTimer_ = timers().every(1000, scope(), [this] { coolDown(); });
  // Shows the first number without waiting a second: 3 now, then 2 and 1, and after three seconds
  // the button is free.
  coolDown();
}

void Button::coolDown() {
  if (!countdown_) {
    content_->add(countdown_ = makeText());
    if (label_ && label_->y > countdown_->height() / 2) countdown_->setHeight(label_->y);  // above a label at the foot
  }
  countdown_->text = coolTime_ > 0 ? std::to_string(coolTime_) : "";
  setEnabled(coolTime_ <= 0);
  if (coolTime_-- <= 0) timers().cancel(coolTimer_);
}

void Button::onTouchBegin() {
  if (!canScale) return;
  Rect size = bounds();
  content_->scale(pressedScale);
  double shrunk = (1 - pressedScale);
  // Moves by a tenth of the centre's position, which keeps the centre still: 200 wide from x 0
  // moves by 10.
  content_->place((size.x + size.width / 2) * shrunk, (size.y + size.height / 2) * shrunk);
}

void Button::onTouchMoved() {
  content_->scale(1);
  content_->place(0, 0);
}

void Button::onTouchEnded() {
  onTouchMoved();
  the<SoundUtil>().playEffect(SoundType::SOUND_CLICK);
}

void Button::dispose() {
  if (disposed()) return;
  // Holds the button until the end, since disposing may drop the last other reference.
  auto self = weak_from_this().lock();
  Container::dispose();
  // At most one of the two skins is in the content, so the other must be disposed here.
  for (auto& skin : {skin_, disabledSkin_})
    if (skin) skin->dispose();
}
