#pragma once
#include "builder/Expander.h"
#include "codec/Picture.h"

// A picture that can be made: an SVG document, and how it lies in a layout.
struct Drawing {
  std::string svg;
  int width = 0, height = 0;  // of the texture, in the units of a layout
  int density = 1;            // pixels to a unit in a pack
  int margin = 0;             // shadow and glow around the drawing itself
  struct {
    int x, y, width, height;
  } slice{};  // the middle that may be stretched, in the texture; none when its width is 0
};

// What art/*.xml describes: SVG with parameters.
//
//   <drawing name="dot" w="20" h="20" color="red">
//     <circle cx="{w/2}" cy="{h/2}" r="{w/2}" fill="{paint(color)}"/>
//   </drawing>
//
// `margin` is room around the drawing; `stretch` ("w", "h" or "wh") and `edge` make it a nine-slice.
// `density="2"` keeps it sharp where it is shown enlarged.
class Drawings : public Expander {
 public:
  explicit Drawings(const std::filesystem::path& folder);

  Drawing make(const std::string& name, const Variables& parameters, const std::string& place, bool whole = false);
  std::vector<std::pair<std::string, Variables>> list() const;  // the drawings with their parameters, as they stand

 protected:
  pugi::xml_node group(pugi::xml_node into, const Variables& variables) override;
  void finish(pugi::xml_node group) override;

 private:
  std::list<Source> sources_;
  int groups_ = 0;
};

Pixels render(const Drawing& drawing, int density = 1);
