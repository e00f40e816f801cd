#include "quick/Lanes.h"

#include "base/Text.h"
#include "display/Tweens.h"
#include "runtime/Screen.h"

namespace {
double speedOf(const TextField& line) { return line.width() / 10 + 60; }  // pixels a second
}  // namespace

Ref<TextField> Lanes::show(const std::string& text) {
  constexpr double laneHeight = 30, letterWidth = 25, gap = 50;
  const double start = std::floor(screen().mCurrentWidth), width = letterWidth * text::length(text);
  for (size_t lane = 0; lane < last_.size(); lane++) {
    auto last = last_[lane].lock();
    double lastEnd = last && !last->disposed() ? last->x + last->width() : 0;
    if (lastEnd > screen().mCurrentWidth - gap) continue;
    auto line = add(make<TextField>(width, laneHeight, text, TextFormat{.font = "FZDaHei-B02S", .size = 22}));
    line->name = "txt" + std::to_string(++count_);
    line->place(start, lane * laneHeight);
    last_[lane] = line;
    // A fast one waits until it no longer catches up with the one before it on this side of the left edge.
    double lastLeaves = last ? lastEnd / speedOf(*last) : 0;
    tween(line->scope(), *line, (start + width) / speedOf(*line))
        .to(&Node::x, -width)
        .ease(ease::linear)
        .delay(std::max(0.0, lastLeaves - start / speedOf(*line)))
        .onEnd([line = line.get()] { line->dispose(); });
    return line;
  }
  return nullptr;
}
