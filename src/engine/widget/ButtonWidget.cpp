/*
 * Turns touches into taps and lays out a button's background, icon and label. A press that ends
 * inside goes through `tapped`, which toggles first and then sends "triggered"; the pressed,
 * selected and enabled state also chooses the skins in `arrange`.
 */
#include "widget/ButtonWidget.h"

ButtonWidget::ButtonWidget() : skin(add(make<Skins>())), icon(add(make<Skins>())), label(add(make<TextField>())) {
  touchGroup = true;
  label->grow = TextField::Grow::both;
  on(Event::touch, scope(), [this](Event& event) { onTouch(event.touches.front()); });
}

void ButtonWidget::setSelected(bool selected) {
  if (selected == selected_) return;
  selected_ = selected;
  send(Event::change);
}

void ButtonWidget::onTouch(const Touch& touch) {
  bool inside = isEnabled && bounds().contains(touch.in(*this));
  // Must be worked out before the next line overwrites `pressed_`.
  bool taps = pressed_ && inside && touch.phase == TouchPhase::ended && !touch.cancelled;
  // Sliding off ends the press for good: a move only keeps a press, it cannot start one.
  pressed_ = touch.phase == TouchPhase::began ? inside : touch.phase == TouchPhase::moved && pressed_ && inside;
  if (taps) tapped();
}

void ButtonWidget::tapped() {
  // Keeps the button alive if a listener to "change" drops the last reference to it.
  auto self = weak_from_this().lock();
  if (isToggle) setSelected(!selected_);
  send(Event::triggered, {}, true);
}

void ButtonWidget::arrange() {
  auto state = Skins::stateOf(selected_, pressed_, isEnabled);
  Node* back = skin->show(state);
  if (back && width_ >= 0) back->setWidth(width_);
  if (back && height_ >= 0) back->setHeight(height_);
  Node* picture = icon->show(state);
  bool behind = iconPlace == IconPlace::manual;
  // With no background, a manual icon serves as one for the measurements below.
  if (!back && behind) back = picture;

  Rect text = label->text.empty() ? Rect{} : label->bounds();
  Rect mark = picture && !behind ? icon->bounds() : Rect{};
  double between = text.empty() || mark.empty() ? 0 : gap, length = mark.width + between + text.width;
  // A negative width means unset: the background's width counts then, or else that of the content.
  double wide = width_ >= 0 ? width_ : back ? back->width() : length;
  double high = height_ >= 0 ? height_ : back ? back->height() : std::max(mark.height, text.height);
  // With a background 100 wide, an icon of 20, a gap of 8 and text of 40, the length is 68, so the
  // icon starts at 16 and the label at 44.
  double start = back ? (wide - length) / 2 : 0;
  bool iconFirst = iconPlace != IconPlace::right;
  label->place(start + (iconFirst ? mark.width + between : 0), (high - text.height) / 2);
  if (!behind) icon->place(start + (iconFirst ? 0 : text.width + between), (high - mark.height) / 2);
}
