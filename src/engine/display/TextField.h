#pragma once
#include "display/Node.h"
#include "display/TextLayout.h"

// A text in a box. Everything may change at any time.
class TextField : public Node {
 public:
  TextField(double width = 0, double height = 0, std::string text = "", const TextFormat& format = {})
      : text(std::move(text)), format(format), width_(width), height_(height) {}

  enum class Grow { none, down, both };  // the box follows the text

  std::string text;
  TextFormat format;
  Align align = Align::center, verticalAlign = Align::center;
  bool wrap = true;
  bool markup = false;
  bool shrink = false;  // letters get smaller until the text fits
  Grow grow = Grow::none;

  void fitOneLine() { shrink = true, wrap = false; }  // for a number or a name, however long

  void setWidth(double width) override { width_ = width; }
  void setHeight(double height) override { height_ = height; }
  double textWidth() const { return layout().width; }
  double textHeight() const { return layout().height; }
  int lineCount() const { return static_cast<int>(layout().lines.size()); }
  const TextLayout& layout() const;

  Rect bounds() const override;
  void draw(Painter& painter) const override;
  bool drawsGlow() const override { return true; }

 private:
  // All that the lines depend on, to see when they must be made anew.
  struct Source {
    std::string text;
    TextFormat format;
    Align align, verticalAlign;
    bool wrap, markup, shrink;
    Grow grow;
    double width, height;
    unsigned generation;
    bool operator==(const Source&) const = default;
  };
  bool current(unsigned generation) const;

  double width_, height_;
  mutable TextLayout layout_;
  mutable Source made_{};
  struct Drawn {
    Ref<Texture> picture;
    Rect where;
    int color;
  };
  mutable std::vector<Drawn> drawn_;
  mutable Ref<Filter> drawnFilter_;
  mutable double drawnZoom_ = 1;
};
