#pragma once
#include <memory>
#include <utility>

// Held by several. A plain reference or pointer serves for the length of a call.
template <class T>
using Ref = std::shared_ptr<T>;

template <class T, class... Args>
Ref<T> make(Args&&... args) {
  return std::make_shared<T>(std::forward<Args>(args)...);
}
