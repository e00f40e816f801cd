#pragma once
#include <memory>

#include "display/Painter.h"

// Draws what a painter has collected, with the OpenGL ES context that is current. All that knows the GPU is in this
// folder.
class Renderer {
 public:
  Renderer(int width, int height);
  ~Renderer();

  void clear(int color);  // colours, depth 1, stencil 0
  void draw(const Painter::Frame& frame);
  Pixels read() const;  // what is on the screen, for pictures and tests

 private:
  struct Gpu;
  std::unique_ptr<Gpu> gpu_;
};
