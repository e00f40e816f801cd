#pragma once
#include "base/Scope.h"
#include "scene3d/Node.h"

namespace match {
// The flashes of cameras in the stands and the rolling advertising boards, on devices that bear them.
class Decorations {
 public:
  explicit Decorations(scene3d::Node& stadium);
  void update();

 private:
  void rollBoards();

  struct Lamp {
    Ref<scene3d::Node> node;
    double litAt = -1000;
  };
  std::vector<Lamp> lamps_;
  double lastFlash_;
  Ref<scene3d::Material> boards_;
  Scope scope_;
};
}  // namespace match
