#pragma once
#include "gpu/Context.h"

namespace gpu {

class Texture {
 public:
  explicit Texture(const Pixels& pixels, bool mipmaps = false);  // without bytes its content is undefined

  void update(const Pixels& pixels, const Area& changed);  // rows from the top, as in `pixels`
  void bind(int unit, Filter filter, bool repeats = false) const;
  bool lost() const { return name_.lost(); }

 private:
  friend class Target;
  Handle name_;
};

// A texture of the screen's size to draw on instead of the screen.
class Target {
 public:
  Target();

  void drawOn() const;
  const Texture texture;

 private:
  friend class MultisampledTarget;
  Handle buffer_;
  bool usable_;
};

// A screen with depth and several samples a pixel, for smooth edges.
class MultisampledTarget {
 public:
  MultisampledTarget();

  void drawOn() const;
  void copyToScreen() const;
  bool usable() const { return usable_; }  // false if the driver has refused it, which is reported

 private:
  Target resolved_;  // samples can only be resolved into their own format, which the screen may not have
  Handle colors_, depths_, buffer_;
  bool usable_;
};

}  // namespace gpu
