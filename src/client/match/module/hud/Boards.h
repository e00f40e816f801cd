#pragma once
#include "display/Container.h"

namespace match {

// The six boards of the match screen, each at its edge of the device's screen.
class Boards {
 public:
  explicit Boards(Container& ui);

  void anchor(Point margin);  // once; `margin` is what the screen has beyond the stage on each side
  void show() const;          // they slide in
  void hide() const;

 private:
  struct Board {
    Ref<Container> node;
    Point edge;  // -1, 0 or 1 on each axis
    Point home;
  };
  std::vector<Board> boards_;
};

}  // namespace match
