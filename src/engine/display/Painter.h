#pragma once
#include <array>
#include <cstdint>

#include "Filter.h"
#include "Geometry.h"
#include "Texture.h"

class Node;

// Collects what a frame shows, as quads in as few batches as their looks allow. It needs no GPU: the renderer draws
// what it has collected.
class Painter {
 public:
  struct Vertex {
    float x, y, u, v;
    uint32_t color;  // multiplied by alpha
    uint32_t slot;   // which of the batch's pages
  };
  struct Batch {
    enum Kind { quads, beginGlow, endGlow } kind = quads;
    static constexpr size_t slots = 8;
    std::array<TexturePage*, slots> pages{};
    size_t pageCount = 0;
    int clip = -1, colors = -1;  // in `clips` and `matrices`
    bool blend = true;
    size_t first = 0, count = 0;  // quads
    Filter glow;
    Rect area;  // of the glow, on the stage
  };

  void begin(double width, double height);
  void node(Node& node);  // with its place, look, filter and clip

  // For nodes that draw. Colours are 0xRRGGBB; a texture is multiplied by it.
  void quad(const Texture& texture, const Rect& where, int color = 0xFFFFFF, double alpha = 1);
  void quad(const Texture& texture, const Rect& where, const Rect& part, int color = 0xFFFFFF, double alpha = 1);
  void quad(const Rect& where, const std::array<int, 4>& colors, const std::array<double, 4>& alphas);
  void setBlend(bool blend) { state_.blend = blend; }
  void snap();  // puts the node's origin on a whole pixel, so that texts are sharp

  const std::vector<Vertex>& vertices() const { return vertices_; }
  const std::vector<Batch>& batches() const { return batches_; }
  const std::vector<Rect>& clips() const { return clips_; }
  const std::vector<Filter::ColorMatrix>& matrices() const { return matrices_; }

 private:
  struct State {
    Matrix matrix;
    double alpha = 1;
    int clip = -1, colors = -1;
    bool blend = true;
  };
  void draw(Node& node);
  void addQuad(TexturePage* page, const Rect& where, const Rect& part, const std::array<uint32_t, 4>& colors);
  uint32_t slotOf(TexturePage* page);

  State state_;
  std::vector<Vertex> vertices_;
  std::vector<Batch> batches_;
  std::vector<Rect> clips_;
  std::vector<Filter::ColorMatrix> matrices_;
  Ref<TexturePage> white_;
};
