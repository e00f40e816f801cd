/*
 * Follows one finger at a time and tells a drag from a tap. A further finger is ignored until the
 * first is lifted or leaves the screen.
 */
#include "stage3d/TurnArea.h"

#include "runtime/Screen.h"

TurnArea::TurnArea() {
  name = "turnArea";
  on(Event::touch, scope(), [this](Event& event) {
    for (const Touch& touch : event.touches) onTouch(touch);
  });
}

void TurnArea::cover(const Rect& area) {
  place(area.x, area.y);
  setWidth(area.width);
  setHeight(area.height);
}

void TurnArea::onTouch(const Touch& touch) {
  constexpr double slack = 10;
  if (touch.phase == TouchPhase::began && finger_ < 0) finger_ = touch.id, start_ = touch.stage, turned_ = false;
  if (touch.id != finger_) return;
  Point way = touch.stage - start_;
  bool far = std::abs(way.x) >= slack || std::abs(way.y) >= slack;
  if (touch.phase == TouchPhase::ended) {
    finger_ = -1;
    if (!far && !turned_ && !touch.cancelled && onTap) onTap();
  } else if (!Rect{0, 0, screen().fullScreenWidth, screen().fullScreenHeight}.contains(touch.stage)) {
    finger_ = -1;
  } else if (far) {
    turned_ = true;
    // The next step is measured from here. From 100, a finger at 108 does nothing, at 112 it turns
    // by -12, and lifted at 115 it is no tap, because `turned_` is set.
    start_.x = touch.stage.x;
    if (onTurn) onTurn(static_cast<float>(-way.x));
  }
}
