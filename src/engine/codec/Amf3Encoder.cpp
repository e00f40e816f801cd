/*
 * Turns a Value and what it holds into AMF3 bytes, appended to the caller's buffer. `write` puts
 * down a marker for the kind of value and goes down into lists, records and maps. Texts, objects
 * and classes are numbered in the order in which they go out, and a repeated one can go out as its
 * number. A reader counts along, so one count missed here shifts the numbers after it. The numbers
 * hold for one message, which is why `encode` makes a new Encoder for each call.
 */
#include <stdexcept>
#include <unordered_map>

#include "base/ByteWriter.h"
#include "base/Record.h"
#include "codec/Amf3.h"
#include "codec/Amf3Marker.h"

namespace {

class Encoder {
 public:
  explicit Encoder(Bytes& bytes) : out_(bytes) {}

  void write(const Value& value) {
    if (auto text = value.get<std::string>()) {
      out_.writeByte(amf3::Text);
      writeText(*text);
    } else if (auto number = value.get<int>()) {
      writeInt(*number);
    } else if (auto real = value.get<double>()) {
      writeReal(*real);
    } else if (auto flag = value.get<bool>()) {
      out_.writeByte(*flag ? amf3::True : amf3::False);
    } else if (auto record = value.get<Ref<Record>>()) {
      if (begin(amf3::Object, *record)) writeRecord(**record);
    } else if (auto list = value.get<Ref<List>>()) {
      if (begin(amf3::Array, *list)) writeList(**list);
    } else if (auto map = value.get<Ref<Map>>()) {
      if (begin(amf3::Object, *map)) writeMap(**map);
    } else if (auto bytes = value.get<Ref<Bytes>>()) {
      if (!begin(amf3::Binary, *bytes)) return;
      writeNumber((*bytes)->size() << 1 | 1);
      out_.writeBytes(**bytes);
    } else if (auto date = value.get<Date>()) {
      out_.writeByte(amf3::Time);
      writeNumber(1);
      out_.writeDouble(date->epochMs);
      // A date goes out in full even when repeated, but AMF3 numbers it among the objects, so it
      // must count here.
      objects_++;
    } else if (value.isNull()) {
      out_.writeByte(amf3::Null);
    } else {
      throw std::invalid_argument("callbacks and objects of the program don't travel");
    }
  }

 private:
  // Seven bits a byte, high ones first, with the top bit set while more follow: 300 becomes 0x82
  // 0x2C. The fourth byte carries eight bits, which makes 29 in all and explains the shifts by 22,
  // 15 and 8.
  void writeNumber(size_t number) {
    if (number >= 1 << 29) throw std::invalid_argument("the value is too large to travel");
    if (number >= 1 << 21) {
      out_.writeByte(number >> 22 | 0x80);
      out_.writeByte(number >> 15 | 0x80);
      out_.writeByte(number >> 8 | 0x80);
      out_.writeByte(number);
      return;
    }
    if (number >= 1 << 14) out_.writeByte(number >> 14 | 0x80);
    if (number >= 1 << 7) out_.writeByte(number >> 7 | 0x80);
    out_.writeByte(number & 0x7F);
  }

  void writeInt(int number) {
    if (number < -(1 << 28) || number >= 1 << 28) return writeReal(number);
    out_.writeByte(amf3::Integer);
    // Negative numbers go as 29-bit two's complement: -1 becomes 0x1FFFFFFF.
    writeNumber(number & 0x1FFFFFFF);
  }

  void writeReal(double number) {
    out_.writeByte(amf3::Real);
    out_.writeDouble(number);
  }

  void writeText(std::string_view text) {
    // The empty text takes no number in AMF3, so it must stay out of `texts_`.
    if (text.empty()) return out_.writeByte(1);
    auto [seen, added] = texts_.try_emplace(std::string(text), texts_.size());
    if (!added) return writeNumber(seen->second << 1);
    writeNumber(text.size() << 1 | 1);
    out_.writeText(text);
  }

  // False when the object went out before: then its number stands for it. What is held only once can't come again, so
  // that what a getter makes for the moment is never taken for something seen.
  template <class T>
  bool begin(amf3::Marker marker, const Ref<T>& object) {
    out_.writeByte(marker);
    if (object.use_count() > 1) {
      // The number is taken before the members are written, so a member that points back to its
      // owner finds it here and a cycle ends.
      auto [entry, added] = seen_.try_emplace(object.get(), objects_);
      if (!added) {
        writeNumber(entry->second << 1);
        return false;
      }
    }
    objects_++;
    return true;
  }

  void writeList(const List& list) {
    writeNumber(list.size() << 1 | 1);
    // An AMF3 array begins with named members, closed by an empty name. A list has none, so the
    // empty name comes at once.
    writeText("");
    for (const Value& item : list) write(item);
  }

  void writeRecord(const Record& record) {
    auto fields = record.fields();
    auto [known, added] = records_.try_emplace(&typeid(record), classes_);
    if (added) {
      auto type = RecordTypes::of(record);
      beginClass(type ? type->alias : "", fields.size());
      for (const Field& field : fields) writeText(field.name);
    } else {
      // Bit 0 says that the object follows, the clear bit 1 that its class is an earlier one:
      // class 3 gives 13.
      writeNumber(known->second << 2 | 1);
    }
    for (const Field& field : fields) write(field.get(record));
  }

  // A map without an alias names its members one by one; with one, it has a class made of them.
  void writeMap(const Map& map) {
    // Alias and names in order, parted by zeros, so that "ab", "c" differs from "a", "bc". Maps
    // without an alias share the empty key and thus one class.
    std::string shape = map.alias;
    if (!map.alias.empty())
      for (auto& [name, value] : map.members) shape.append(1, '\0').append(name);
    auto [known, added] = shapes_.try_emplace(std::move(shape), classes_);
    if (!added) {
      writeNumber(known->second << 2 | 1);
    } else if (map.alias.empty()) {
      beginClass("", 0, true);
    } else {
      beginClass(map.alias, map.members.size());
      for (auto& [name, value] : map.members) writeText(name);
    }
    for (auto& [name, value] : map.members) {
      // In a map without an alias an empty name would end the members early.
      if (name.empty()) throw std::invalid_argument("a member without a name can't travel");
      if (map.alias.empty()) writeText(name);
      write(value);
    }
    if (map.alias.empty()) writeText("");
  }

  void beginClass(std::string_view alias, size_t members, bool dynamic = false) {
    // From the lowest bit: object follows, class follows, not externalizable, dynamic; the member
    // count is above. Two fixed members give 35, a dynamic class without any gives 11.
    writeNumber(members << 4 | dynamic << 3 | 3);
    writeText(alias);
    classes_++;
  }

  ByteWriter out_;
  std::unordered_map<std::string, size_t> texts_;
  std::unordered_map<const void*, size_t> seen_;
  std::unordered_map<const void*, size_t> records_;  // their classes, by type
  std::unordered_map<std::string, size_t> shapes_;   // those of maps, by alias and names
  // `objects_` also counts what is not in `seen_`; `classes_` is one sequence for `records_` and
  // `shapes_`.
  size_t objects_ = 0, classes_ = 0;
};

}  // namespace

void amf3::encode(const Value& value, Bytes& out) { Encoder(out).write(value); }

Bytes amf3::encode(const Value& value) {
  Bytes bytes;
  encode(value, bytes);
  return bytes;
}
