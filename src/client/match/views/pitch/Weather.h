#pragma once
#include "display/Container.h"

namespace match {
// Rain or snow over the whole screen, on devices that bear it. It is hidden at first.
class Weather {
 public:
  explicit Weather(int weatherType);
  ~Weather() { layer_->dispose(); }
  Weather(const Weather&) = delete;

  void show(bool shown) { layer_->visible = shown; }

 private:
  const Ref<Container> layer_ = make<Container>();
};
}  // namespace match
