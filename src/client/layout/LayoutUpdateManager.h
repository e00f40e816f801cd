#pragma once
#include "layout/nodes.h"

// Moves clips on, one frame for each that is drawn, as long as they are on a stage.
class LayoutUpdateManager {
 public:
  void addLayoutClip(const Ref<Clip>& clip);

 private:
  void update();

  std::vector<std::weak_ptr<Clip>> clips_;
  Scope scope_;
};
