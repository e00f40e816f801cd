#pragma once
#include <span>
#include <string_view>
#include <typeindex>

#include "Convert.h"
#include "Value.h"

class Record;

// One named member of a record: what travels, what tables hold and what updates set go through it.
struct Field {
  std::string_view name;
  Value (*get)(const Record&);
  bool (*set)(Record&, const Value&);  // false when the value doesn't fit; the member is then as it was
};

// A value object with named fields.
//
//   struct RankVO : Record {                        std::span<const Field> RankVO::fields() const {
//     int roleId = 0;                                 static constexpr Field table[] = {
//     std::span<const Field> fields() const override;     field<&RankVO::roleId>("roleId"),
//   };                                                };
//                                                     return table;
//                                                   }
class Record {
 public:
  virtual ~Record() = default;
  virtual std::span<const Field> fields() const = 0;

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
}  // namespace detail

template <auto member>
constexpr Field field(std::string_view name) {
  using Class = typename detail::MemberOf<decltype(member)>::Class;
  using Type = typename detail::MemberOf<decltype(member)>::Type;
  return {name, [](const Record& record) { return Convert<Type>::toValue(static_cast<const Class&>(record).*member); },
          [](Record& record, const Value& value) {
            return Convert<Type>::fromValue(value, static_cast<Class&>(record).*member);
          }};
}

// A field with a form of its own: `parse` is a member function that takes the value, `member` keeps what it read.
template <auto member, auto parse>
constexpr Field field(std::string_view name) {
  using Class = typename detail::MemberOf<decltype(member)>::Class;
  Field made = field<member>(name);
  made.set = [](Record& record, const Value& value) {
    (static_cast<Class&>(record).*parse)(value);
    return true;
  };
  return made;
}

// The record classes that travel, by the alias that the other side knows them under.
struct RecordType {
  std::string_view alias;      // "com.zant.war.rank.RankVO"
  std::string_view className;  // "RankVO"
  Ref<Record> (*create)();
  std::type_index type;
};

class RecordTypes {
 public:
  template <class T>
  static void add(std::string_view alias, std::string_view className) {
    add({alias, className, [] { return Ref<Record>(make<T>()); }, typeid(T)});
  }
  static void add(const RecordType& type);
  static const RecordType* byAlias(std::string_view alias);
  static const RecordType* byClass(std::string_view className);
  static const RecordType* of(const Record& record);
};
