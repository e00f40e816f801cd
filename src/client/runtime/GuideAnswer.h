#pragma once
#include <vector>

#include "display/Node.h"

// What a screen answers when the tutorial asks it, which it does every frame until the answer is `ready`: false or null
// for "not yet", true for "go on", or what to point at; further targets are lifted with the first.
struct GuideAnswer {
  GuideAnswer(bool ready = false) : ready(ready) {}
  GuideAnswer(std::nullptr_t) : ready(false) {}
  template <class T>
  GuideAnswer(Ref<T> target) : ready(target != nullptr) {
    if (target) targets.push_back(std::move(target));
  }
  GuideAnswer(std::vector<Ref<Node>> all) : ready(!all.empty() && all[0]), targets(std::move(all)) {}

  bool ready;
  std::vector<Ref<Node>> targets;
};
