#pragma once
#include "base/Convert.h"

// A text or list of a record that the client sends. It reads as empty until it is set, and travels as null so long.
template <class T>
class Nullable : public T {
 public:
  using T::T;
  Nullable() = default;
  Nullable(T value) : T(std::move(value)), isSet_(true) {}

  bool isNull() const { return !isSet_ && T::empty(); }

 private:
  bool isSet_ = false;
};

template <class T>
struct Convert<Nullable<T>> {
  static Value toValue(const Nullable<T>& member) { return member.isNull() ? Value() : Convert<T>::toValue(member); }
  static bool fromValue(const Value& value, Nullable<T>& member) {
    T read;
    if (!Convert<T>::fromValue(value, read)) return false;
    member = value.isNull() ? Nullable<T>() : Nullable<T>(std::move(read));
    return true;
  }
};
