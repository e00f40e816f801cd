/*
 * Reads JSON into Values and writes Values as JSON. Boost.JSON parses the text into a tree, which
 * `read` and `readObject` turn into Values by calling each other; the member "$" decides between a
 * record and a map. Writing needs no tree: `append` adds to one string as it goes down. JSON has
 * no references, so an object reached twice is written twice.
 */
#include "codec/Json.h"

#include <boost/json.hpp>
#include <cmath>

#include "base/FormatError.h"
#include "base/Number.h"
#include "base/Record.h"
#include "base/Text.h"

namespace {

Value read(const boost::json::value& source);

Value readObject(const boost::json::object& source) {
  auto name = source.if_contains("$");
  std::string_view className = name && name->is_string() ? std::string_view(name->get_string()) : std::string_view();
  // An object of an unknown class becomes a map with that name as its alias, and `append` writes
  // the alias as "$" again.
  if (auto type = RecordTypes::byClass(className)) {
    auto record = type->create();
    for (auto& [key, value] : source) record->set(key, read(value));
    return record;
  }
  auto map = make<Map>();
  map->alias = className;
  // The class name is already in the alias. Where "$" is no text, as in {"$": 5}, it stays an
  // ordinary member.
  for (auto& [key, value] : source)
    if (className.empty() || key != "$") map->members.emplace_back(key, read(value));
  return map;
}

Value read(const boost::json::value& source) {
  switch (source.kind()) {
    case boost::json::kind::null:
      return {};
    case boost::json::kind::bool_:
      return source.get_bool();
    case boost::json::kind::int64:
      return Value(source.get_int64());
    case boost::json::kind::uint64:
      // The parser uses this kind for whole numbers beyond int64, from 9223372036854775808 on; a
      // double may round them.
      return static_cast<double>(source.get_uint64());
    case boost::json::kind::double_:
      return source.get_double();
    case boost::json::kind::string:
      return std::string_view(source.get_string());
    case boost::json::kind::object:
      return readObject(source.get_object());
    case boost::json::kind::array:
      break;
  }
  auto list = make<List>();
  list->reserve(source.get_array().size());
  for (auto& item : source.get_array()) list->push_back(read(item));
  return list;
}

// What is no UTF-8 is replaced, or the whole document could not be read again.
std::string quoted(std::string_view content) {
  return boost::json::serialize(boost::json::string_view(text::encode(text::decode(content))));
}

void append(const Value& value, std::string& text);

void appendMember(std::string_view name, const Value& value, std::string& text) {
  // A "{" at the end means that this is the first member. A text ending in "{" can't be mistaken
  // for it, since its closing quote follows.
  if (text.back() != '{') text += ',';
  text += quoted(name) + ':';
  append(value, text);
}

void append(const Value& value, std::string& text) {
  if (auto content = value.get<std::string>()) {
    text += quoted(*content);
  } else if (auto list = value.get<Ref<List>>()) {
    text += '[';
    for (const Value& item : **list) {
      // Compares addresses, not values, so that the second item of [1, 1] gets its comma.
      if (&item != &(*list)->front()) text += ',';
      append(item, text);
    }
    text += ']';
  } else if (auto map = value.get<Ref<Map>>()) {
    text += '{';
    if (!(*map)->alias.empty()) appendMember("$", (*map)->alias, text);
    for (auto& [name, member] : (*map)->members) appendMember(name, member, text);
    text += '}';
  } else if (auto record = value.get<Ref<Record>>()) {
    text += '{';
    // A record whose type isn't registered goes without "$" and so reads back as a map.
    if (auto type = RecordTypes::of(**record)) appendMember("$", type->className, text);
    for (const Field& field : (*record)->fields()) appendMember(field.name, field.get(**record), text);
    text += '}';
  } else if (value.isNull() || (value.is<double>() && !std::isfinite(value.toDouble()))) {
    // JSON can't express NaN or infinity; they read back as null.
    text += "null";
  } else if (value.isNumber() || value.is<bool>() || value.is<Date>()) {
    text += value.toText();
  } else {
    throw std::invalid_argument("JSON has no " + value.kind());
  }
}

}  // namespace

Value json::parse(std::string_view text) {
  // Declared before `parsed`, which takes its storage from here and must be gone first.
  boost::json::monotonic_resource memory;
  boost::system::error_code error;
  auto parsed = boost::json::parse(text, error, &memory, {.max_depth = 100});
  if (error) throw FormatError("bad JSON: " + error.message());
  return read(parsed);
}

std::string json::write(const Value& value) {
  std::string text;
  append(value, text);
  return text;
}
