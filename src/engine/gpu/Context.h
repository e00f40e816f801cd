#pragma once
#include <array>
#include <memory>

#include "codec/Picture.h"

// All that knows OpenGL ES is in this folder; the 2D and the 3D renderer stand on it. No state is taken for granted:
// a pass chooses its target and gives a `State` with each draw.
namespace gpu {

// In pixels, with rows counted as OpenGL does: from the bottom of the window.
struct Area {
  int x = 0, y = 0, width = 0, height = 0;
};

// How a texture is read where it is shown smaller; but for `nearest`, it is smoothed where it is shown larger.
enum class Filter { nearest, linear, nearestOfMipmap, linearOfMipmap, trilinear };

// The name of an OpenGL object, which it deletes unless the context has gone first.
class Handle {
 public:
  Handle(unsigned name, void (*release)(unsigned));
  Handle(const Handle&) = delete;
  ~Handle();

  operator unsigned() const { return name_; }
  bool lost() const { return context_.expired(); }

 private:
  unsigned name_;
  void (*release_)(unsigned);
  std::weak_ptr<void> context_;
};

// Stands for the window's OpenGL context and its screen. When the context is lost, destroy this first and make a new
// one: all objects of the old one are then `lost` and must be made again.
class Context {
 public:
  Context(int width, int height);
  ~Context();
  Context(const Context&) = delete;
  static Context& current();

  const int width, height;  // of the screen: the picture, which stands unscaled at the window's top left
  int windowWidth = width, windowHeight = height;
  const bool software;  // every sample costs processor time

  int bottom() const { return windowHeight - height; }  // the window's row at which the screen begins
  bool fillsWindow() const { return width >= windowWidth && height >= windowHeight; }

  void drawOnScreen() const;
  Pixels readScreen() const;

 private:
  friend class Handle;
  friend class Texture;
  unsigned sampler(Filter filter, bool repeats);

  std::shared_ptr<void> alive_ = std::make_shared<int>();
  std::array<unsigned, 10> samplers_{};  // they go with the context
};

// Of the present target.
void clearColor(int rgb, float alpha, const Area* only = nullptr);
void clearDepth();

}  // namespace gpu
