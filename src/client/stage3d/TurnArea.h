#pragma once
#include "display/Quad.h"

// An invisible area over a model, which a finger turns by dragging across it: a degree for each pixel.
class TurnArea : public Quad {
 public:
  TurnArea();
  void cover(const Rect& area);
  void draw(Painter&) const override {}

  std::function<void(float degrees)> onTurn;
  std::function<void()> onTap;

 private:
  void onTouch(const Touch& touch);

  int finger_ = -1;
  Point start_;  // its x follows the turning
  bool turned_ = false;
};
