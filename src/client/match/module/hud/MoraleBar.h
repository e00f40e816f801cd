#pragma once
#include "layout/nodes.h"

namespace match {

// A manager's morale, or how far a spectator has drummed.
class MoraleBar {
 public:
  explicit MoraleBar(Ref<Container> bar) : sprite(std::move(bar)) { sprite->touchable = false; }
  const Ref<Container> sprite;

  void show(int value, int largest) const { sprite->child<Container>("shiqiSpr")->clip->width = mark(value, largest); }

  // Moves the marker and leaves the fill as it is; answers the marker's distance from the start.
  double mark(int value, int largest) const {
    constexpr double fullWidth = 294;
    double width = largest > 0 ? fullWidth * std::min(1.0, static_cast<double>(value) / largest) : 0;
    sprite->child<Node>("shiqi_mc")->x = sprite->child<Node>("shiqiSpr")->x + width;
    sprite->child<TextField>("red_shiqi_txt")->text = std::to_string(value) + "/" + std::to_string(largest);
    return width;
  }
};

}  // namespace match
