/*
 * Moves a field's number towards a value with a frame callback that removes itself on arrival.
 */
#include "components/TextAnimation.h"

#include "base/Number.h"
#include "base/Slots.h"
#include "utils/WorldFrame.h"

void TextAnimation::start(const std::string& unique, TextField& field, int value, const std::string& sign, int cell) {
  size_t start = std::min(sign.size(), field.text.size());
  double current = number::toInt(std::string_view(field.text).substr(start));
  bool up = value > current;
  the<WorldFrame>().addEnterFrame(unique, field.scope(), [=, &field]() mutable {
    // Without a cell, each frame covers a seventeenth of the rest: from 0 to 170, first 10, then
    // about 9.4.
    current += cell ? std::copysign(cell, up ? 1 : -1) : (value - current) / 17;
    // Arrived when within 2, or when a step went past the value in its direction.
    if (std::abs(value - current) <= 2 || (current > value) == up) {
      current = value;
      the<WorldFrame>().removeEnterFrame(unique);
    }
    field.text = sign + std::to_string(static_cast<int>(std::ceil(current)));
  });
}
