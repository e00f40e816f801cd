#pragma once
#include <stdexcept>

#include "base/Record.h"

// A member function bound to its object, known by the two: the same pair bound twice is one handler. What it takes says
// what it expects; a value that doesn't fit throws inside the dispatch.
//
//   handler<&RankProxy::onBoard>(this)      void RankProxy::onBoard(Ref<RankDataVO> board);          may be null
//                                           void RankProxy::onBoard(const RankDataVO& board);        never is
//
// An object that is held by a `Ref` and derives from std::enable_shared_from_this may die bound: then nothing is
// called.
class Handler {
 public:
  Handler(void* object, const void* method, std::string_view name, std::weak_ptr<void> owner,
          std::function<void(const Value&)> call)
      : object_(object),
        method_(method),
        name_(name),
        owner_(std::move(owner)),
        shared_(!owner_.expired()),
        call_(std::move(call)) {}

  void operator()(const Value& value) const {
    Ref<void> running = hold();
    if (running || !shared_) call_(value);
  }
  Ref<void> hold() const { return owner_.lock(); }  // keeps the object alive; null when nobody shares it
  void* object() const { return object_; }
  std::string_view name() const { return name_; }  // "RankProxy::onBoard", for the log
  bool operator==(const Handler& other) const { return object_ == other.object_ && method_ == other.method_; }

 private:
  void* object_;
  const void* method_;
  std::string_view name_;
  std::weak_ptr<void> owner_;
  bool shared_;
  std::function<void(const Value&)> call_;
};

namespace detail {
template <auto method>
inline constexpr char methodKey = 0;  // its address tells one method from another

template <auto method>
constexpr std::string_view methodName() {
  std::string_view name = __PRETTY_FUNCTION__;  // "… [with auto method = &RankProxy::onBoard; …]"
  name.remove_prefix(name.find('&') + 1);
  return name.substr(0, name.find_first_of(";]"));
}

template <class Class>
std::weak_ptr<void> ownerOf(Class* object) {
  if constexpr (requires { object->weak_from_this(); }) return object->weak_from_this();
  return {};
}

template <auto method, class Object, class Class, class Argument>
void callWith(Object* object, const Value& value, void (Class::*)(Argument)) {
  using Plain = std::decay_t<Argument>;
  if constexpr (std::is_base_of_v<Record, Plain>) {
    if (auto record = value.record<Plain>()) return (object->*method)(*record);
  } else {
    Plain argument{};
    if (Convert<Plain>::fromValue(value, argument)) return (object->*method)(std::move(argument));
  }
  throw std::invalid_argument("unexpected data: " + value.kind() + " for " + std::string(className<Plain>()));
}
template <auto method, class Object, class Class>
void callWith(Object* object, const Value&, void (Class::*)()) {
  (object->*method)();
}
}  // namespace detail

template <auto method, class Class>
Handler handler(Class* object) {
  return Handler(object, &detail::methodKey<method>, detail::methodName<method>(), detail::ownerOf(object),
                 [object](const Value& value) { detail::callWith<method>(object, value, method); });
}
