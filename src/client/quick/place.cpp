#include "quick/place.h"

#include <cmath>

#include "Container.h"

namespace {
void center(Node& target, double width, double height) {
  target.place(std::floor((screen().visibleWidth() - width) / 2), std::floor((screen().visibleHeight() - height) / 2));
}
}  // namespace

void Quick::updateStageSize(Node& target) {
  auto container = dynamic_cast<Container*>(&target);
  auto area = container ? container->findChild("DragSp") : nullptr;
  const Node& size = area ? *area : target;
  center(target, size.width(), size.height());
}

void Quick::updateStageSizeHalf(Node& target) { center(target, 0, 0); }

Ref<Quad> Quick::fullScreenQuad(double alpha, int color) {
  auto quad = make<Quad>(screen().mCurrentWidth, screen().mCurrentHeight, color);
  quad->alpha = alpha;
  return quad;
}
