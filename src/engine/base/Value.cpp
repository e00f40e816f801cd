/*
 * Reads a value of unknown kind as whatever the caller wants, and looks into lists, maps and
 * records. Looking for an item or a named member in the wrong kind of value, or for one that is
 * missing, gives a shared null or an empty list, so value["a"][0] needs no checks in between.
 * Equality first compares the kind, then what lies behind the references.
 */
#include "base/Value.h"

#include <cmath>

#include "base/Number.h"
#include "base/Record.h"

// Searches from the front. Members can also be put in directly, as `Value::map` does, so a name
// may occur twice; the first one counts.
const Value* Map::find(std::string_view name) const {
  for (const auto& [key, value] : members)
    if (key == name) return &value;
  return nullptr;
}

Value* Map::find(std::string_view name) { return const_cast<Value*>(std::as_const(*this).find(name)); }

// The reference holds only until members are added or erased, as either may move them.
Value& Map::operator[](std::string_view name) {
  if (Value* found = find(name)) return *found;
  return members.emplace_back(std::string(name), Value()).second;
}

bool Map::erase(std::string_view name) {
  return std::erase_if(members, [name](const auto& member) { return member.first == name; }) > 0;
}

Value::Value(int64_t value) {
  // The cast changes a number that doesn't fit: 3000000000 fails the test and is kept as a double.
  if (value == static_cast<int>(value))
    data_ = static_cast<int>(value);
  else
    data_ = static_cast<double>(value);
}

Value Value::map(std::initializer_list<std::pair<std::string, Value>> members) {
  auto map = make<Map>();
  map->members.assign(members.begin(), members.end());
  return Value(std::move(map));
}

bool Value::toBool() const {
  if (auto flag = get<bool>()) return *flag;
  if (auto number = get<int>()) return *number != 0;
  if (auto number = get<double>()) return *number != 0 && !std::isnan(*number);
  // Only the length counts: "0" and "false" are true.
  if (auto text = get<std::string>()) return !text->empty();
  // What is left is true unless null, even an empty list or a date at 0.
  return !isNull();
}

int Value::toInt() const {
  if (auto number = get<int>()) return *number;
  return number::wrapToInt(toDouble());
}

int64_t Value::toInt64() const {
  if (auto number = get<int>()) return *number;
  double real = toDouble();
  // Written as a negation so that NaN, which fails every comparison, gives 0 as well. The bound
  // lies just below 2^63, where the cast would be undefined.
  if (!(std::abs(real) < 9.2e18)) return 0;
  return static_cast<int64_t>(real);
}

double Value::toDouble() const {
  if (auto number = get<int>()) return *number;
  if (auto number = get<double>()) return *number;
  if (auto flag = get<bool>()) return *flag ? 1 : 0;
  if (auto text = get<std::string>()) return number::toReal(*text);
  if (auto date = get<Date>()) return date->epochMs;
  return 0;
}

std::string Value::toText() const {
  if (auto text = get<std::string>()) return *text;
  if (auto number = get<int>()) return std::to_string(*number);
  if (auto number = get<double>()) return number::toText(*number);
  if (auto flag = get<bool>()) return *flag ? "true" : "false";
  if (auto date = get<Date>()) return number::toText(date->epochMs);
  if (auto list = get<Ref<List>>()) {
    std::string joined;
    for (const Value& item : **list) {
      // Compares addresses to find the first item. Nulls leave their place empty and inner lists
      // run into the outer one: [1, null, [2, 3]] gives "1,,2,3".
      if (&item != &(*list)->front()) joined += ',';
      if (!item.isNull()) joined += item.toText();
    }
    return joined;
  }
  if (auto record = get<Ref<Record>>()) {
    auto type = RecordTypes::of(**record);
    return "[object " + std::string(type ? type->className : "Record") + "]";
  }
  return isNull() ? "" : "[object Object]";
}

std::string Value::kind() const {
  if (isNull()) return "null";
  if (isNumber()) return "number";
  if (is<bool>()) return "bool";
  if (is<std::string>()) return "text";
  if (is<Date>()) return "date";
  if (is<Ref<Bytes>>()) return "bytes";
  if (is<Ref<List>>()) return "list";
  // Maps, records, functions and handles are left, and for these the text names at most a class,
  // no content.
  return toText();
}

const List& Value::items() const {
  // One empty list for all, so that a reference can be returned. A list that is found lives only
  // as long as something holds it.
  static const List none;
  auto list = get<Ref<List>>();
  return list ? **list : none;
}

const Value& Value::operator[](size_t index) const {
  static const Value null;
  const List& list = items();
  return index < list.size() ? list[index] : null;
}

const Value& Value::operator[](std::string_view name) const {
  static const Value null;
  auto map = get<Ref<Map>>();
  const Value* found = map ? std::as_const(**map).find(name) : nullptr;
  return found ? *found : null;
}

Value Value::member(std::string_view name) const {
  if (auto record = get<Ref<Record>>()) return (*record)->get(name);
  return (*this)[name];
}

void Value::call(const Value& argument) const {
  if (auto held = get<Ref<Function>>()) {
    // Held by a copy, as the function may overwrite this very value while it runs.
    auto function = *held;
    if (*function) (*function)(argument);
  }
}

bool Value::operator==(const Value& other) const {
  // An int and a double differ even for the same number: 1 is not 1.0. The std::get below would
  // throw without this check.
  if (data_.index() != other.data_.index()) return false;
  return std::visit(
      [&](const auto& mine) {
        using T = std::decay_t<decltype(mine)>;
        const T& theirs = std::get<T>(other.data_);
        // The same object is equal without a look inside, even when it holds a NaN.
        if constexpr (std::is_same_v<T, Ref<Bytes>> || std::is_same_v<T, Ref<List>>)
          return mine == theirs || *mine == *theirs;
        else if constexpr (std::is_same_v<T, Ref<Map>>)
          return mine == theirs || (mine->alias == theirs->alias && mine->members == theirs->members);
        else if constexpr (std::is_same_v<T, Ref<Record>>)
          return mine == theirs || mine->sameAs(*theirs);
        else
          return mine == theirs;
      },
      data_);
}
