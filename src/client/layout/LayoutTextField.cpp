/*
 * Moves a text by turning its letters around, one every eight frames: "NEWS " becomes "EWS N". The
 * listener lives in `moving_`, so dropping that stops it.
 */
#include "layout/LayoutTextField.h"

#include "base/Text.h"

namespace {
constexpr int framesALetter = 8;
constexpr double textMargin = 16;
}  // namespace

void LayoutTextField::isAutoMove(bool on) {
  moving_ = nullptr;
  frames_ = 0;
  wrap = !on;  // what moves is one line
  // In a field of 100 a text of 84 stands still, one of 85 moves.
  if (!on || textWidth() + textMargin <= width()) return;
  moving_ = std::make_unique<Scope>();
  this->on(Event::enterFrame, *moving_, [this](Event&) { step(); });
}

void LayoutTextField::step() {
  if (++frames_ % framesALetter) return;
  // Whole code points are turned, so no encoded letter is torn apart.
  std::u32string letters = text::decode(text);
  std::rotate(letters.begin(), letters.begin() + !letters.empty(), letters.end());
  text = text::encode(letters);
}
