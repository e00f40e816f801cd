#pragma once
#include <stdexcept>

#include "Convert.h"

// A member function bound to its object, known by the two: the same pair bound twice is one handler. What it takes says
// what it expects; a value that doesn't fit throws inside the dispatch.
//
//   handler<&RankProxy::onBoard>(this)      void RankProxy::onBoard(Ref<RankDataVO> board);
class Handler {
 public:
  Handler(void* object, const void* method, std::function<void(const Value&)> call)
      : object_(object), method_(method), call_(std::move(call)) {}

  void operator()(const Value& value) const { call_(value); }
  void* object() const { return object_; }
  bool operator==(const Handler& other) const { return object_ == other.object_ && method_ == other.method_; }

 private:
  void* object_;
  const void* method_;
  std::function<void(const Value&)> call_;
};

namespace detail {
template <auto method>
inline constexpr char methodKey = 0;  // its address tells one method from another

template <auto method, class Class, class Argument>
void callWith(Class* object, const Value& value, void (Class::*)(Argument)) {
  std::decay_t<Argument> argument{};
  if (!Convert<std::decay_t<Argument>>::fromValue(value, argument))
    throw std::invalid_argument("unexpected data: " + value.toText());
  (object->*method)(std::move(argument));
}
template <auto method, class Class>
void callWith(Class* object, const Value&, void (Class::*)()) {
  (object->*method)();
}
}  // namespace detail

template <auto method, class Class>
Handler handler(Class* object) {
  return Handler(object, &detail::methodKey<method>,
                 [object](const Value& value) { detail::callWith<method>(object, value, method); });
}
