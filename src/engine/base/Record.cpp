/*
 * Reads, writes, copies and compares records through the Field table that fields() returns, and
 * keeps a registry of record classes. RecordTypes::add fills three indexes, by alias, class name
 * and C++ type; the lookups answer null for what was not added.
 */
#include "base/Record.h"

#include <map>
#include <stdexcept>
#include <typeinfo>
#include <unordered_map>

const Field* Record::find(std::string_view name) const {
  for (const Field& field : fields())
    if (field.name == name) return &field;
  return nullptr;
}

Value Record::get(std::string_view name) const {
  const Field* field = find(name);
  return field ? field->get(*this) : Value();
}

bool Record::set(std::string_view name, const Value& value) {
  const Field* field = find(name);
  return field && field->set(*this, value);
}

void Record::copyFrom(const Record& other) {
  auto theirs = other.fields();
  // Records with one table in common have the same fields in the same order, so the search by name
  // can be left out.
  bool sameClass = theirs.data() == fields().data();
  for (size_t i = 0; i < theirs.size(); i++)
    if (const Field* mine = sameClass ? &theirs[i] : find(theirs[i].name)) mine->set(*this, theirs[i].get(other));
}

bool Record::sameAs(const Record& other) const {
  if (typeid(*this) != typeid(other)) return false;
  for (const Field& field : fields())
    if (!(field.get(*this) == field.get(other))) return false;
  return true;
}

namespace {
// byAlias owns the types and the other two point into it, which holds because a std::map doesn't
// move its entries. The string_view keys need names that outlive the registry.
struct Registry {
  std::map<std::string_view, RecordType, std::less<>> byAlias;
  std::map<std::string_view, const RecordType*, std::less<>> byClass;
  std::unordered_map<std::type_index, const RecordType*> byType;
};
Registry& registry() {
  static Registry instance;
  return instance;
}
}  // namespace

void RecordTypes::add(const RecordType& type) {
  auto [entry, added] = registry().byAlias.emplace(type.alias, type);
  // The first type under an alias stays; a second add changes nothing.
  if (!added) return;
  registry().byClass.emplace(type.className, &entry->second);
  registry().byType.emplace(type.type, &entry->second);
}

const RecordType* RecordTypes::byAlias(std::string_view alias) {
  auto found = registry().byAlias.find(alias);
  return found == registry().byAlias.end() ? nullptr : &found->second;
}

const RecordType* RecordTypes::byClass(std::string_view className) {
  auto found = registry().byClass.find(className);
  return found == registry().byClass.end() ? nullptr : found->second;
}

const RecordType* RecordTypes::of(const Record& record) {
  // typeid of a reference gives the object's real class, not Record.
  auto found = registry().byType.find(typeid(record));
  return found == registry().byType.end() ? nullptr : found->second;
}
