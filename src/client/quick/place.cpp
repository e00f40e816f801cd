/*
 * Centres nodes on the visible part of the screen and makes quads that cover the stage.
 */
#include "quick/place.h"

#include <cmath>

#include "display/Container.h"

void Quick::updateStageSize(Node& target) {
  auto container = dynamic_cast<Container*>(&target);
  auto part = container ? container->findChild("DragSp") : nullptr;
  // The old position must go first, or the matrix would carry it into the area. With 1136 visible,
  // an area 500 wide that begins at 20 gives x = 318 - 20 = 298.
  target.place(0, 0);
  Rect area = target.matrix() * (part ? part->boundsInParent() : target.bounds());
  target.place(std::floor((screen().visibleWidth() - area.width) / 2 - area.x),
               std::floor((screen().visibleHeight() - area.height) / 2 - area.y));
}

void Quick::updateStageSizeHalf(Node& target) {
  target.place(screen().visibleWidth() / 2, screen().visibleHeight() / 2);
}

Ref<Quad> Quick::fullScreenQuad(double alpha, int color) {
  auto quad = make<Quad>(screen().mCurrentWidth, screen().mCurrentHeight, color);
  quad->alpha = alpha;
  return quad;
}
