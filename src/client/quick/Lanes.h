#pragma once
#include <array>

#include "display/Container.h"
#include "display/TextField.h"

// Five lanes in which lines cross the screen from right to left, the longer ones faster. Its origin belongs on the left
// edge of the screen.
class Lanes : public Container {
 public:
  Lanes() { touchable = false; }

  // On the first lane whose last line has come in far enough; null when there is none.
  Ref<TextField> show(const std::string& text);

 private:
  std::array<std::weak_ptr<TextField>, 5> last_;
  int count_ = 0;
};
