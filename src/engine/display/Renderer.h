#pragma once
#include "display/Painter.h"
#include "gpu/Mesh.h"
#include "gpu/Program.h"
#include "gpu/Texture.h"

// Draws what a painter has collected over what the screen shows. It lives as long as the GPU's context.
class Renderer {
 public:
  Renderer();

  void draw(const Painter::Frame& frame);

 private:
  const gpu::Program& programFor(size_t pages, bool colors);
  void indexUpTo(size_t quads);
  void drawOn(size_t depth);
  void use(const gpu::Program& program) const;
  gpu::Area scissor(const Rect& area) const;
  void drawQuads(const Painter::Frame& frame, const Painter::Batch& batch);
  void beginOffscreen(const Rect& area);
  void endGlow(const Painter::Batch& batch, const Rect& area);

  const gpu::Context& screen_ = gpu::Context::current();
  gpu::Mesh quads_;
  size_t indexedQuads_ = 0;
  std::map<std::pair<size_t, bool>, gpu::Program> programs_;  // by pages and colour matrix
  gpu::Program blur_;
  std::map<size_t, gpu::Target> targets_;  // by depth
  size_t depth_ = 0;                       // of glows within glows; 0 is the screen
};
