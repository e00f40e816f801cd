#pragma once
#include "scene3d/Node.h"

namespace match {
// A line across the pitch that pulses in width.
class OffsideLine {
 public:
  explicit OffsideLine(Ref<scene3d::Node> line) : node(std::move(line)) { removeLine(); }

  const Ref<scene3d::Node> node;

  // One that is shown stays where it is.
  void addLine(const scene3d::Node& player) {
    if (node->visible) return;
    node->position = {player.position.x, player.position.y, 0};
    node->visible = true;
  }
  void removeLine() { node->visible = false; }

  void update() {
    if (!node->visible) return;
    phase_ = (phase_ + 1) % 20;
    node->scale.x = 0.5f + 0.05f * std::abs(phase_ - 10);
  }

 private:
  int phase_ = 0;
};
}  // namespace match
