#pragma once
#include "base/Slots.h"

// The size of the screen against the stage of 1136 × 768 on which everything is designed. Fixed at the start.
struct Screen {
  double cStageWidth = 1136, cStageHeight = 768;
  double fullScreenWidth = 1136, fullScreenHeight = 768;  // pixels
  double fulScale = 1;                                    // the stage covers the screen, cut on one side
  double minScale = 1;                                    // the whole stage fits on the screen
  double fitScale = 1;
  double mCurrentWidth = 1136, mCurrentHeight = 768;  // the visible area, in units of the stage at `minScale`
  double offsetX = 0, offsetY = 0;                    // what `fulScale` cuts off each side, in units of the stage
  double fitOffsetX = 0, fitOffsetY = 0;              // the margins that `minScale` leaves at each side

  void measure(int width, int height);

  int visibleWidth() const { return static_cast<int>(fullScreenWidth / minScale); }
  int visibleHeight() const { return static_cast<int>(fullScreenHeight / minScale); }
};

inline Screen& screen() { return the<Screen>(); }
