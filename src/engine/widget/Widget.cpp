/*
 * Takes each size from width_ or height_, or from the parts when that is negative, and calls
 * arrange before it relies on the parts.
 */
#include "widget/Widget.h"

Rect Widget::bounds() const {
  if (width_ >= 0 && height_ >= 0) return {0, 0, width_, height_};
  const_cast<Widget*>(this)->arrange();  // nobody can tell: it only catches up
  Rect parts = Container::bounds();
  return {0, 0, width_ >= 0 ? width_ : std::max(0.0, parts.right()),
          height_ >= 0 ? height_ : std::max(0.0, parts.bottom())};
}

void Widget::prepare() {
  arrange();
  Container::prepare();
}

Ref<Node> Widget::hit(Point own) {
  if (!visible || !touchable) return nullptr;
  arrange();
  if (auto part = Container::hit(own)) return part;
  // Reached when no part takes the touch.
  return bounds().contains(own) ? weak_from_this().lock() : nullptr;
}
