#pragma once
#include <span>
#include <string_view>
#include <typeindex>

#include "base/Convert.h"
#include "base/Value.h"

class Record;

// One named member of a record: what travels, what tables hold and what updates set go through it.
struct Field {
  struct Type {  // one for all members of a type
    Value (*get)(const void* member);
    bool (*set)(void* member, const Value& value);
  };

  std::string_view name;
  void* (*member)(Record&);
  const Type* type;

  Value get(const Record& record) const { return type->get(member(const_cast<Record&>(record))); }
  // False when the value doesn't fit; the member is then as it was.
  bool set(Record& record, const Value& value) const { return type->set(member(record), value); }
};

// A value object with named fields.
//
//   struct RankVO : Record {
//     int rankNum = 0;
//     std::string roleName;
//     Fields fields() const override { FIELDS(rankNum, roleName); }
//   };
using Fields = std::span<const Field>;

class Record {
 public:
  virtual ~Record() = default;
  virtual Fields fields() const = 0;

  const Field* find(std::string_view name) const;
  Value get(std::string_view name) const;               // null when there is no such field
  bool set(std::string_view name, const Value& value);  // false when there is no such field or the value doesn't fit
  void copyFrom(const Record& other);                   // every field that both have; lists are shared
  bool sameAs(const Record& other) const;
};

namespace detail {
template <class T>
struct MemberOf;
template <class C, class M>
struct MemberOf<M C::*> {
  using Class = C;
  using Type = M;
};

template <class T>
inline constexpr Field::Type fieldType{
    [](const void* member) { return Convert<T>::toValue(*static_cast<const T*>(member)); },
    [](void* member, const Value& value) { return Convert<T>::fromValue(value, *static_cast<T*>(member)); }};

template <auto member, auto parse, class Of = MemberOf<decltype(member)>, class Class = typename Of::Class>
inline constexpr Field::Type parsedType{
    [](const void* record) { return Convert<typename Of::Type>::toValue(static_cast<const Class*>(record)->*member); },
    [](void* record, const Value& value) {
      (static_cast<Class*>(record)->*parse)(value);
      return true;
    }};
}  // namespace detail

template <auto member>
constexpr Field field(std::string_view name) {
  using Class = typename detail::MemberOf<decltype(member)>::Class;
  using Type = typename detail::MemberOf<decltype(member)>::Type;
  return {name, [](Record& record) -> void* { return &(static_cast<Class&>(record).*member); },
          &detail::fieldType<Type>};
}

// A field with a form of its own: `parse` is a member function that takes the value, `member` keeps what it read.
template <auto member, auto parse>
constexpr Field field(std::string_view name) {
  using Class = typename detail::MemberOf<decltype(member)>::Class;
  return {name, [](Record& record) -> void* { return &static_cast<Class&>(record); },
          &detail::parsedType<member, parse>};
}

// The body of `fields()`: the listed members under their own names, or `field<…>("name")` one by one where they differ.
#define FIELDS(...)                                                     \
  using Self = std::remove_cvref_t<decltype(*this)>;                    \
  static constexpr Field table[] = {FIELDS_4(FIELDS_ONE(__VA_ARGS__))}; \
  return table
#define FIELDS_ONE(member, ...) field<&Self::member>(#member), __VA_OPT__(FIELDS_MORE FIELDS_NONE(__VA_ARGS__))
#define FIELDS_MORE() FIELDS_ONE
#define FIELDS_NONE ()
#define FIELDS_4(...) FIELDS_3(FIELDS_3(FIELDS_3(FIELDS_3(__VA_ARGS__))))
#define FIELDS_3(...) FIELDS_2(FIELDS_2(FIELDS_2(FIELDS_2(__VA_ARGS__))))
#define FIELDS_2(...) FIELDS_1(FIELDS_1(FIELDS_1(FIELDS_1(__VA_ARGS__))))
#define FIELDS_1(...) __VA_ARGS__

template <class T>
constexpr std::string_view className() {
  std::string_view name = __PRETTY_FUNCTION__;  // "… [with T = RankVO; …]"
  name.remove_prefix(name.find("T = ") + 4);
  return name.substr(0, name.find_first_of(";]"));
}

// The record classes that travel, by the alias that the other side knows them under.
struct RecordType {
  std::string_view alias;      // "com.zant.war.rank.RankVO"
  std::string_view className;  // "RankVO"
  Ref<Record> (*create)();
  std::type_index type;
  size_t size;  // of one record in memory
};

class RecordTypes {
 public:
  template <class T>
  static void add(std::string_view alias, std::string_view className) {
    add({alias, className, [] { return Ref<Record>(make<T>()); }, typeid(T), sizeof(T)});
  }
  static void add(const RecordType& type);
  static const RecordType* byAlias(std::string_view alias);
  static const RecordType* byClass(std::string_view className);
  static const RecordType* of(const Record& record);
};
