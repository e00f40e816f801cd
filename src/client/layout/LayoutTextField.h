#pragma once
#include <memory>

#include "display/TextField.h"

// A text that can run through its field like a marquee.
class LayoutTextField : public TextField {
 public:
  using TextField::TextField;

  void isAutoMove(bool on);  // moves only a text that doesn't fit; one that is stopped stays as it is

 private:
  void step();

  std::unique_ptr<Scope> moving_;
  int frames_ = 0;
};
