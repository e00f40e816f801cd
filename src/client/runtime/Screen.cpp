#include "runtime/Screen.h"

#include <algorithm>
#include <cmath>

#include "base/Number.h"

// For 1920 × 1080 the ratios are about 1.69 and 1.406: `mCurrentWidth` becomes about 1365.33,
// `offsetY` 64.5, and `fitOffsetX` about 114.67 before it is rounded. The larger ratio covers the
// screen, the smaller one fits it.
void Screen::measure(int width, int height) {
  fullScreenWidth = width;
  fullScreenHeight = height;
  double ratioW = width / cStageWidth, ratioH = height / cStageHeight;
  fulScale = std::max(ratioW, ratioH);
  minScale = std::min(ratioW, ratioH);
  fitScale = minScale / fulScale;
  mCurrentWidth = width / minScale;
  mCurrentHeight = height / minScale;
  offsetX = std::abs(width - cStageWidth * fulScale) / 2 / fulScale;
  offsetY = std::abs(height - cStageHeight * fulScale) / 2 / fulScale;
  fitOffsetX = number::floorHundredths((mCurrentWidth - cStageWidth) / 2);
  fitOffsetY = number::floorHundredths((mCurrentHeight - cStageHeight) / 2);
}
