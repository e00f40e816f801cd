#pragma once
#include <array>
#include <cstdint>
#include <functional>

#include "display/Filter.h"
#include "display/Geometry.h"
#include "display/Texture.h"

class Node;

// Collects what a frame shows, as quads in as few batches as their looks allow. It needs no GPU: the renderer draws
// what it has collected.
class Painter {
 public:
  struct Vertex {
    float x, y, u, v;
    uint32_t color;  // multiplied by alpha
    uint32_t slot;   // which of the batch's pages, from 1; 0 is plain colour
    bool operator==(const Vertex&) const = default;
  };
  struct Batch {
    enum Kind { quads, beginGlow, endGlow } kind = quads;
    static constexpr size_t slots = 4;
    std::array<TexturePage*, slots> pages{};
    size_t pageCount = 0;
    int clip = -1, colors = -1;  // in `clips` and `matrices`; for a glow: the part of its offscreen target
    bool blend = true;
    bool exact = true;            // each pixel shows one of its texture: nothing to smooth
    bool large = false;           // large quads get a batch of their own: each extra sampler costs every pixel
    size_t first = 0, count = 0;  // quads; the end of a glow has one that covers it
    Filter glow;
    bool operator==(const Batch&) const = default;
  };
  struct Frame {
    std::vector<Vertex> vertices;
    std::vector<Batch> batches;
    std::vector<Rect> clips;
    std::vector<Filter::ColorMatrix> matrices;
    std::vector<std::pair<unsigned, unsigned>> pages;  // those of the batches, by id and version
    bool operator==(const Frame&) const = default;
  };

  void begin(double width, double height);
  void node(const Node& node);  // with its place, look and filter
  void end();
  const Frame& frame() const { return now_; }
  bool changed() const { return changed_; }  // the frame before looked otherwise
  bool fills() const { return fills_; }      // nothing behind it can be seen

  // For nodes that draw. Colours are 0xRRGGBB; a texture is multiplied by it.
  void quad(const Texture& texture, const Rect& where, int color = 0xFFFFFF, double alpha = 1);
  void quad(const Texture& texture, const Rect& where, const Rect& part, int color = 0xFFFFFF, double alpha = 1);
  void quad(const Rect& where, const std::array<int, 4>& colors, const std::array<double, 4>& alphas);
  void setBlend(bool blend) { state_.blend = blend; }
  void setColors(const Filter::ColorMatrix& matrix);  // on top of those that are set already
  bool clip(const Rect& area);                        // false when nothing is left to see
  void snap();                                        // puts the node's origin on a whole pixel, so that it is sharp
  void apart(const std::function<void()>& draw);      // what that sets holds for it alone

  double scale() const { return std::hypot(state_.matrix.c, state_.matrix.d); }  // pixels for a unit of the node

 private:
  struct State {
    Matrix matrix;
    double alpha = 1;
    Rect clip;
    int colors = -1;
    bool blend = true;
    bool aside = false;  // on an offscreen target
  };
  void draw(const Node& node);
  int addClip(const Rect& area);
  using Colors = std::array<uint32_t, 4>;
  void addQuad(TexturePage* page, Rect where, Rect part, const Colors& colors);
  void addVertices(TexturePage* page, const std::array<Point, 4>& corners, const Rect& part, const Colors& colors,
                   int clip, bool exact, bool large);
  uint32_t slotOf(TexturePage* page, int clip, bool exact, bool large);

  double width_ = 0, height_ = 0;
  State state_;
  Frame now_, before_;
  bool changed_ = true, fills_ = false;
};
