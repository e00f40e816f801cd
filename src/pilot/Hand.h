#pragma once
#include "pilot/World.h"

// The user's finger and keyboard. Names are those of `find::byName`; places are pixels of the screen.
class Hand {
 public:
  explicit Hand(World& world) : world_(world) {}

  Point reach(const std::string& name);  // waits until a touch in its middle would reach it
  void tap(const std::string& name);
  void type(const std::string& name, const std::string& text);  // replaces what is there
  void touch(Point from, Point to, double ms);
  void press(Point from, Point to, double ms);  // the finger stays down until `lift`
  void lift(bool cancelled = false);            // true: the system takes the finger away

 private:
  World& world_;
  Point finger_;
};
