#pragma once
#include "layout/LayoutSprite.h"

// Moves clips on, one frame for each that is drawn, as long as they are on a stage.
class LayoutUpdateManager {
 public:
  void addLayoutClip(const Ref<LayoutClip>& clip);

 private:
  void update();

  std::vector<std::weak_ptr<LayoutClip>> clips_;
  Scope scope_;
};
