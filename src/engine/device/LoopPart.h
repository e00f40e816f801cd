#pragma once
#include "base/EventLoop.h"
#include "base/Ref.h"

// What a running loop needs once: made at first use, asked at every turn, gone with the loop. T has a `Scope scope` and
// a function `turn()`.
template <class T>
T& loopPart() {
  static std::weak_ptr<T> current;
  auto part = current.lock();
  if (!part) {
    part = make<T>();
    current = part;
    EventLoop::current().addPoll(part->scope, [part] { part->turn(); });
  }
  return *part;
}
