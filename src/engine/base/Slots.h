#pragma once
#include <functional>
#include <stdexcept>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "base/Ref.h"

// What exists once in a running program, by its type: made at first use, destroyed in reverse. The program holds one
// `Slots`, a test makes a fresh one and leaves nothing behind.
//
//   the<Bag>().count(1000)
class Slots {
 public:
  Slots() {
    if (current_) throw std::logic_error("slots exist already");
    current_ = this;
  }
  ~Slots() {
    clear();
    current_ = nullptr;
  }
  Slots(const Slots&) = delete;

  template <class T>
  T& get() {
    auto found = byType_.find(typeid(T));
    if (found != byType_.end()) return *static_cast<T*>(found->second);
    auto made = make<T>();  // whatever it asks for is made before it, and outlives it
    byType_.emplace(typeid(T), made.get());
    order_.push_back(made);
    return *made;
  }

  void clear() {
    while (!order_.empty()) {
      Ref<void> last = std::move(order_.back());
      order_.pop_back();
      std::erase_if(byType_, [&](const auto& entry) { return entry.second == last.get(); });
    }
  }

  static Slots& current() {
    if (!current_) throw std::logic_error("no program runs");
    return *current_;
  }

 private:
  std::unordered_map<std::type_index, void*> byType_;
  std::vector<Ref<void>> order_;
  inline static Slots* current_ = nullptr;
};

template <class T>
T& the() {
  return Slots::current().get<T>();
}
