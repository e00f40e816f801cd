#pragma once
#include "display/TextField.h"

// Frames a second, draw calls and memory at the bottom right, for developers:
//
//   Engine::current().overlay->add(make<Statistics>());
class Statistics : public TextField {
 public:
  Statistics();

 private:
  void count();
  int frames_ = 0;
  double since_;
};
