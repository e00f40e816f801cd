#pragma once
#include "layout/LayoutPack.h"

namespace match {

// Plays a clip once and takes no touch. At its end `ended` is called; it then fades, and `gone` is called as it goes.
struct OneShot {
  std::string name;
  Point at;
  double fadeSeconds = 0;
  std::function<void()> ended, gone;
};
Ref<Clip> playOnce(const Ref<Clip>& clip, Container& parent, OneShot shot);

// Lights a button up, unless that effect is still on it.
void flash(Button& button, const LayoutPack& pack, const std::string& clip, OneShot shot);

}  // namespace match
