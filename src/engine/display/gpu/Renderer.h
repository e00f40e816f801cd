#pragma once
#include <memory>

#include "Painter.h"

// Draws what a painter has collected, with the OpenGL ES context that is current. All that knows the GPU is in this
// folder.
class Renderer {
 public:
  Renderer(int width, int height);
  ~Renderer();

  void clear(int color);  // colours, depth 1, stencil 0
  // A frame that shows the same as the one before needs no drawing at all.
  bool changed(const Painter& painter) const;
  void draw(const Painter& painter);
  Pixels read() const;  // what is on the screen, for pictures and tests

 private:
  struct Gpu;
  std::unique_ptr<Gpu> gpu_;
};
