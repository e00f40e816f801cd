#pragma once
#include "display/Node.h"

// Shows an object of a screen once more, above the tutorial's mask, and passes touches on to it. The object itself
// stays where it is: its screen hears its taps as ever, and a row's button stays its row's.
class Lifted : public Node {
 public:
  explicit Lifted(Ref<Node> target, bool keepsOffset = true);  // false: it appears at the origin of its parent

  Rect bounds() const override { return target_->boundsInParent(); }
  void prepare() override;
  void draw(Painter& painter) const override;
  Ref<Node> hit(Point own) override;

 private:
  const Ref<Node> target_;
  const bool keepsOffset_;
};
