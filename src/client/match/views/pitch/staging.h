#pragma once
#include "display/Container.h"
#include "display/Tweens.h"
#include "match/models/pitch.h"
#include "scene3d/Node.h"

// What the scripted scenes share.
namespace match {
// At an even speed. The node must outlive the scope.
Tween& glide(Scope& scope, scene3d::Node& node, vec3 to, double seconds);

// Hears taps on the 3D view for as long as it lives.
class SkipArea {
 public:
  explicit SkipArea(std::function<void()> skip);
  SkipArea(const SkipArea&) = delete;
  ~SkipArea() { area_->dispose(); }

 private:
  Ref<Container> area_;
};
}  // namespace match
