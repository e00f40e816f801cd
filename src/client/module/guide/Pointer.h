#pragma once
#include "display/Container.h"
#include "model/table/GuideCfgVO.h"

// The finger on a step's first target; where there is a second, it shows the drag to that one. A forced step has its
// targets lifted above the mask.
class Pointer : public Container {
 public:
  Pointer(const GuideCfgVO& row, std::vector<Ref<Node>> targets);

  void onTap(std::function<void()> tapped);  // of the first target, before its screen hears of it
  Rect area() const;                         // of all targets, on the system layer
  void prepare() override;

 private:
  Point middleOf(const Node& target) const;

  const std::vector<Ref<Node>> targets_;
  const Point offset_;
  const double madeAt_;
  Ref<Node> finger_;
};
