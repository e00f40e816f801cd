/*
 * Each specialization turns one member type into a Value with toValue and back with fromValue.
 * Lists and optionals call the Convert of their element, so nested types work by recursion, and
 * one element that doesn't fit fails the whole. Reads that can fail halfway go into a local first,
 * which is moved into the member only on success. Null clears a reference or an optional, while
 * scalars take what their own conversion makes of it.
 */
#pragma once
#include <optional>

#include "base/Value.h"

// How a member of type T is filled from a value and turned back into one. `fromValue` answers false, and leaves the
// member alone, when the value doesn't fit.
template <class T, class = void>
struct Convert;

namespace detail {
// `read` is the Value method that converts, so a text may fill an int and a number a string.
// Anything but null, number, bool and text is refused before it runs.
template <class T, T (Value::*read)() const>
struct ConvertScalar {
  static Value toValue(const T& member) { return Value(member); }
  static bool fromValue(const Value& value, T& member) {
    if (!value.isNull() && !value.isNumber() && !value.is<bool>() && !value.is<std::string>()) return false;
    member = (value.*read)();
    return true;
  }
};
}  // namespace detail

template <>
struct Convert<bool> : detail::ConvertScalar<bool, &Value::toBool> {};
template <>
struct Convert<int> : detail::ConvertScalar<int, &Value::toInt> {};
template <>
struct Convert<int64_t> : detail::ConvertScalar<int64_t, &Value::toInt64> {};
template <>
struct Convert<std::string> : detail::ConvertScalar<std::string, &Value::toText> {};

template <>
struct Convert<double> {
  static Value toValue(double member) { return Value(member); }
  static bool fromValue(const Value& value, double& member) {
    // A Date has to be looked for first, since ConvertScalar would refuse it.
    if (auto date = value.get<Date>()) {
      member = date->epochMs;
      return true;
    }
    return detail::ConvertScalar<double, &Value::toDouble>::fromValue(value, member);
  }
};

template <>
struct Convert<Value> {
  static Value toValue(const Value& member) { return member; }
  static bool fromValue(const Value& value, Value& member) {
    member = value;
    return true;
  }
};

template <>
struct Convert<Date> {
  static Value toValue(const Date& member) { return Value(member); }
  static bool fromValue(const Value& value, Date& member) { return Convert<double>::fromValue(value, member.epochMs); }
};

template <class T>
struct Convert<Ref<T>, std::enable_if_t<std::is_base_of_v<Record, T>>> {
  static Value toValue(const Ref<T>& member) { return Value(member); }
  static bool fromValue(const Value& value, Ref<T>& member) {
    auto record = value.record<T>();
    // An empty `record` can mean null or something that is no T; only a real null may clear the
    // member.
    if (!record && !value.isNull()) return false;
    member = std::move(record);
    return true;
  }
};

template <>
struct Convert<Ref<Bytes>> {
  static Value toValue(const Ref<Bytes>& member) { return Value(member); }
  static bool fromValue(const Value& value, Ref<Bytes>& member) {
    auto bytes = value.get<Ref<Bytes>>();
    if (!bytes && !value.isNull()) return false;
    member = bytes ? *bytes : nullptr;
    return true;
  }
};

template <class T>
struct Convert<std::vector<T>> {
  static Value toValue(const std::vector<T>& member) {
    // A fresh list, so adding to it or removing from it later doesn't touch the member.
    auto list = make<List>();
    list->reserve(member.size());
    for (const T& item : member) list->push_back(Convert<T>::toValue(item));
    return Value(std::move(list));
  }
  static bool fromValue(const Value& value, std::vector<T>& member) {
    if (!value.isNull() && !value.is<Ref<List>>()) return false;
    // Filled apart from the member: if the third of five items doesn't fit, the member still has
    // its old contents.
    std::vector<T> read;
    read.reserve(value.size());
    for (const Value& item : value.items()) {
      T element{};
      if (!Convert<T>::fromValue(item, element)) return false;
      read.push_back(std::move(element));
    }
    member = std::move(read);
    return true;
  }
};

// A list that several hold.
template <class T>
struct Convert<Ref<std::vector<T>>, std::enable_if_t<!std::is_same_v<T, uint8_t>>> {
  static Value toValue(const Ref<std::vector<T>>& member) {
    return member ? Convert<std::vector<T>>::toValue(*member) : Value();
  }
  static bool fromValue(const Value& value, Ref<std::vector<T>>& member) {
    if (value.isNull()) {
      member = nullptr;
      return true;
    }
    // A new vector rather than a write into the old one, which others may hold and which keeps its
    // contents.
    auto read = make<std::vector<T>>();
    if (!Convert<std::vector<T>>::fromValue(value, *read)) return false;
    member = std::move(read);
    return true;
  }
};

// For members where null means something else than 0 or empty.
template <class T>
struct Convert<std::optional<T>> {
  static Value toValue(const std::optional<T>& member) { return member ? Convert<T>::toValue(*member) : Value(); }
  static bool fromValue(const Value& value, std::optional<T>& member) {
    // Null has to be caught before Convert<T>, which for an int would accept it and set a number.
    if (value.isNull()) {
      member.reset();
      return true;
    }
    T read{};
    if (!Convert<T>::fromValue(value, read)) return false;
    member = std::move(read);
    return true;
  }
};
