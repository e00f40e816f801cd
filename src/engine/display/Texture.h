#pragma once
#include <optional>

#include "base/Ref.h"
#include "codec/Picture.h"
#include "display/Geometry.h"

namespace gpu {
class Texture;
}

// Pixels on the way to the GPU, and their place there. Many textures may be cuts of one page.
class TexturePage {
 public:
  TexturePage(Pixels pixels, bool smooth = true);
  const int width, height;
  const bool smooth;
  const unsigned id;  // never given twice

  Pixels pixels;                    // emptied once uploaded when `restore` can bring them back
  std::function<Pixels()> restore;  // asked again after the GPU has lost its memory
  Rect changed;                     // what must be uploaded anew
  unsigned version = 0;             // counts the changes
  void change(const Rect& area);

  Ref<gpu::Texture> gpu;  // the renderer's own
};

// What an image shows. Everyone who shows it holds it; its memory goes with the last one.
class Texture {
 public:
  static Ref<Texture> of(Pixels pixels, bool smooth = true);
  static Ref<Texture> of(Ref<TexturePage> page, const Rect& part);
  static Ref<Texture> blank(double width, double height);  // takes room and draws nothing
  Ref<Texture> cut(const Rect& part) const;                // larger than this one: blank in that size

  std::string name;
  double width = 0, height = 0;
  Ref<TexturePage> page;  // null: draws nothing
  Rect part;              // of the page, in pixels
};
