#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "base/Ref.h"

class Record;
class Value;

using Bytes = std::vector<uint8_t>;

struct Date {
  double epochMs = 0;
  bool operator==(const Date&) const = default;
};

using List = std::vector<Value>;

// Named members in the order in which they came. `alias` names the class of a typed object that we have no record for.
class Map {
 public:
  std::string alias;
  std::vector<std::pair<std::string, Value>> members;

  const Value* find(std::string_view name) const;
  Value* find(std::string_view name);
  Value& operator[](std::string_view name);  // added at the end when missing
  bool erase(std::string_view name);
};

// An object of our own that travels in a body from one feature to another.
struct Handle {
  Ref<void> object;
  const std::type_info* type = nullptr;
  bool operator==(const Handle& other) const { return object == other.object; }
};

using Function = std::function<void(const Value&)>;

// Whatever a server, a table or another feature may hand over. Lists, maps, bytes and records are shared by reference.
// It exists at the edges; inside, records have typed fields.
class Value {
 public:
  Value() = default;
  Value(std::nullptr_t) {}
  Value(bool value) : data_(value) {}
  Value(int value) : data_(value) {}
  Value(double value) : data_(value) {}
  Value(int64_t value);  // a double where 32 bits don't hold it, as it travels
  Value(const char* text) : data_(std::string(text)) {}
  Value(std::string_view text) : data_(std::string(text)) {}
  Value(std::string text) : data_(std::move(text)) {}
  Value(Date date) : data_(date) {}
  Value(Ref<Bytes> bytes) { share(std::move(bytes)); }
  Value(Ref<List> list) { share(std::move(list)); }
  Value(Ref<Map> map) { share(std::move(map)); }
  Value(Ref<Function> function) { share(std::move(function)); }
  template <class T, class = std::enable_if_t<std::is_base_of_v<Record, T>>>
  Value(Ref<T> record) {
    share(Ref<Record>(std::move(record)));
  }

  static Value list(std::initializer_list<Value> items) { return Value(make<List>(items)); }
  static Value map(std::initializer_list<std::pair<std::string, Value>> members);
  static Value function(Function function) { return Value(make<Function>(std::move(function))); }
  template <class T>
  static Value handle(Ref<T> object) {
    Value value;
    if (object) value.data_ = Handle{object, &typeid(T)};
    return value;
  }

  bool isNull() const { return is<std::monostate>(); }
  bool isNumber() const { return is<int>() || is<double>(); }
  template <class T>
  bool is() const {
    return std::holds_alternative<T>(data_);
  }
  template <class T>
  const T* get() const {
    return std::get_if<T>(&data_);
  }

  // As a field of that type would take it: null is 0, false or empty; a text is read as a number; see also Convert.h.
  bool toBool() const;
  int toInt() const;
  int64_t toInt64() const;
  double toDouble() const;
  std::string toText() const;
  std::string kind() const;  // "number", "list", "[object RankVO]": for messages that must not tell the content

  // The items of a list, the members of a map: empty when it is none.
  const List& items() const;
  size_t size() const { return items().size(); }
  const Value& operator[](size_t index) const;           // null when there is none
  const Value& operator[](std::string_view name) const;  // a member of a map or a field of a record is `member`
  Value member(std::string_view name) const;             // of a map or of a record

  template <class T>
  Ref<T> record() const {
    auto held = get<Ref<Record>>();
    return held ? std::dynamic_pointer_cast<T>(*held) : nullptr;
  }
  template <class T>
  Ref<T> object() const {
    auto handle = get<Handle>();
    return handle && *handle->type == typeid(T) ? std::static_pointer_cast<T>(handle->object) : nullptr;
  }
  void call(const Value& argument = {}) const;  // does nothing when it is no function

  // Equal in kind and content; records field by field.
  bool operator==(const Value& other) const;

 private:
  template <class T>
  void share(Ref<T> object) {
    if (object) data_ = std::move(object);
  }

  std::variant<std::monostate, bool, int, double, std::string, Date, Ref<Bytes>, Ref<List>, Ref<Map>, Ref<Record>,
               Ref<Function>, Handle>
      data_;
};
