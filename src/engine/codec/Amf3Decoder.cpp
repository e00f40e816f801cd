/*
 * Turns AMF3 bytes into a Value by recursion: each value begins with a marker that picks its
 * reader, and lists, maps and records read their contents through the same entry. Texts, objects
 * and classes go into three tables in the order in which they come, and later bytes refer to them
 * by number, so a skipped or misplaced entry would shift all later references. Memory and depth
 * are counted along the way, and going over either limit ends the decoding with a FormatError.
 */
#include <charconv>
#include <set>

#include "base/ByteReader.h"
#include "base/Errors.h"
#include "base/Record.h"
#include "base/Text.h"
#include "codec/Amf3.h"
#include "codec/Amf3Marker.h"

namespace {

constexpr int deepest = 100;
constexpr size_t widestGap = 10000;  // between the items of an array that leaves some out

// Serves for a single decoding, as the tables and counters are not reset. Texts, aliases and names
// are kept as views, so the bytes must stay in place until it is done.
class Decoder {
 public:
  Decoder(std::span<const uint8_t> bytes, size_t limit) : in_(bytes), limit_(limit) {}

  Value read() {
    switch (in_.readByte()) {
      case amf3::Undefined:
      case amf3::Null:
        return {};
      case amf3::False:
        return false;
      case amf3::True:
        return true;
      case amf3::Integer:
        // The 29 bits are signed. Shifting up by 3 brings their sign to the top, and shifting back
        // spreads it: 0x1FFFFFFF becomes -1.
        return static_cast<int>(readNumber() << 3) >> 3;
      case amf3::Real:
        return in_.readDouble();
      case amf3::Text:
        return readText();
      case amf3::Time:
        // A date has no use for the rest of its head.
        return readShared([this](uint32_t) { return Value(Date{in_.readDouble()}); });
      case amf3::Array:
        return readShared([this](uint32_t count) { return readArray(count); });
      case amf3::Object:
        return readShared([this](uint32_t head) { return readObject(readClass(head)); });
      case amf3::Binary:
        return readShared([this](uint32_t count) { return readBinary(count); });
      default:
        throw FormatError("a kind of value that is not supported");
    }
  }

 private:
  // What later bytes may refer to. A reference counts as much as what it stands for, in size and in depth: otherwise a
  // short message could unfold into one that fills the memory or the stack.
  struct Shared {
    Value value;  // null while it is still being read
    size_t size = 0;
    int depth = 0;
  };
  struct Class {
    std::string_view alias;
    const RecordType* type = nullptr;
    bool dynamic = false;
    std::vector<std::string_view> names;
    std::vector<const Field*> fields;  // of the record, null where it has none of that name
  };

  // The total only grows, so `readShared` can take the difference before and after a value as its
  // size.
  void spend(size_t bytes) {
    spent_ += bytes;
    if (spent_ > limit_) throw FormatError("the value is too large");
  }

  void reach(int depth) {
    if (depth > deepest) throw FormatError("the value is nested too deeply");
    reached_ = std::max(reached_, depth);
  }

  // 29 bits in one to four bytes; all but the last have their highest bit set.
  uint32_t readNumber() {
    // 81 00 gives 1 << 7 | 0, which is 128.
    uint32_t number = 0;
    for (int i = 0; i < 3; i++) {
      uint8_t byte = in_.readByte();
      number = number << 7 | (byte & 0x7F);
      if (byte < 0x80) return number;
    }
    // The fourth byte has no continuation bit and gives all its 8 bits: 21 + 8 = 29.
    return number << 8 | in_.readByte();
  }

  std::string_view readText() {
    uint32_t head = readNumber();
    std::string_view text;
    // The lowest bit tells a new text from a reference: 7 announces 3 bytes, 2 refers to text
    // number 1.
    if (head & 1) {
      text = text::view(in_.readBytes(head >> 1));
      // An empty text gets no number; entering it would shift the references that follow.
      if (!text.empty()) texts_.push_back(text);
    } else {
      if (head >> 1 >= texts_.size()) throw FormatError("a reference to no text");
      text = texts_[head >> 1];
    }
    spend(sizeof(Value) + text.size());
    return text;
  }

  template <class Read>
  Value readShared(Read read) {
    uint32_t head = readNumber();
    if (!(head & 1)) {
      if (head >> 1 >= objects_.size()) throw FormatError("a reference to no object");
      const Shared& seen = objects_[head >> 1];
      if (seen.value.isNull()) throw FormatError("a value that holds itself");
      spend(seen.size);
      reach(depth_ + seen.depth);
      return seen.value;
    }
    size_t number = objects_.size(), spentBefore = spent_;
    // Starts from 0 to measure this value alone; the maximum of those around it is brought back at
    // the end.
    int reachedBefore = std::exchange(reached_, 0);
    // Takes its number now, ahead of the values inside it, which take the next ones.
    objects_.emplace_back();
    spend(sizeof(Shared));
    reach(++depth_);
    Value value = read(head >> 1);
    depth_--;
    // Found by number, since the table may have moved while the contents were read. For a value at
    // depth 3 with one level inside, reached_ is 4 and depth_ is back at 2, so its own depth is 2;
    // a reference to it from within depth 99 would reach 101 and be refused.
    objects_[number] = {value, spent_ - spentBefore, reached_ - depth_};
    reached_ = std::max(reached_, reachedBefore);
    return value;
  }

  Value readBinary(uint32_t count) {
    auto bytes = in_.readBytes(count);
    spend(count);
    return make<Bytes>(bytes.begin(), bytes.end());
  }

  // Named items come first. A number among the names is an item behind a gap; any other name makes the array a map.
  Value readArray(uint32_t count) {
    auto named = make<Map>();
    readMembers(*named);
    // An item takes at least one byte, so a larger count can't be true. Checked before the count
    // is used to reserve memory.
    if (count > in_.left()) throw FormatError("an array longer than the data");
    spend(count * sizeof(Value));
    auto list = make<List>();
    list->reserve(count);
    for (uint32_t i = 0; i < count; i++) list->push_back(read());
    for (auto& [name, value] : named->members) {
      size_t index = 0;
      auto end = name.data() + name.size();
      auto [parsed, error] = std::from_chars(name.data(), end, index);
      // Not entirely a number, or too far behind the end: the array becomes a map, with the
      // counted items under "0", "1" and so on behind the named ones.
      if (error != std::errc() || parsed != end || index > list->size() + widestGap) {
        spend(count * sizeof(named->members[0]));
        for (uint32_t i = 0; i < count; i++) named->members.emplace_back(std::to_string(i), (*list)[i]);
        // Has to leave the loop here, as adding members has invalidated it.
        return named;
      }
      // With two items and the name "5", the list grows to six, and 2 to 4 stay null.
      if (index >= list->size()) {
        spend((index + 1 - list->size()) * sizeof(Value));
        list->resize(index + 1);
      }
      (*list)[index] = value;
    }
    return list;
  }

  void readMembers(Map& map) {
    // An empty name ends the members.
    for (auto name = readText(); !name.empty(); name = readText()) readMember(map, name);
  }

  void readMember(Map& map, std::string_view name) {
    spend(sizeof(map.members[0]) + name.size());
    map.members.emplace_back(name, read());
  }

  // Answers its number: the list of classes grows while an object is read.
  size_t readClass(uint32_t head) {
    // The object's own bit is already shifted off. Of the rest, the lowest bit marks a class
    // described here, the next a format of its own, the third further members after the fixed
    // ones, and the others count the names: 9 is a new class with one name.
    if (!(head & 1)) {
      if (head >> 1 >= classes_.size()) throw FormatError("a reference to no class");
      return head >> 1;
    }
    if (head & 2) throw FormatError("an object with a format of its own");
    Class read;
    read.dynamic = head & 4;
    read.alias = readText();
    size_t count = head >> 3;
    // A name takes at least one byte too.
    if (count > in_.left()) throw FormatError("a class larger than the data");
    for (size_t i = 0; i < count; i++) {
      read.names.push_back(readText());
      if (read.names.back().empty()) throw FormatError("a member without a name");
    }
    if (!read.alias.empty()) read.type = RecordTypes::byAlias(read.alias);
    if (read.type) {
      // A sample record, made only to look up the fields once; they then serve for each record of
      // this class.
      auto record = read.type->create();
      for (auto name : read.names) read.fields.push_back(record->find(name));
    }
    classes_.push_back(std::move(read));
    return classes_.size() - 1;
  }

  Value readObject(size_t number) { return classes_[number].type ? readRecord(number) : readMap(number); }

  Value readMap(size_t number) {
    auto map = make<Map>();
    map->alias = classes_[number].alias;
    // The class is looked up anew for each member, because an object inside may add a class and
    // move the list.
    for (size_t i = 0; i < classes_[number].names.size(); i++) readMember(*map, classes_[number].names[i]);
    if (classes_[number].dynamic) readMembers(*map);
    return map;
  }

  Value readRecord(size_t number) {
    spend(classes_[number].type->size);
    auto record = classes_[number].type->create();
    for (size_t i = 0; i < classes_[number].fields.size(); i++) readField(*record, classes_[number].fields[i]);
    // Names given by the object itself are not in the class, so each is looked up on the record.
    if (classes_[number].dynamic)
      for (auto name = readText(); !name.empty(); name = readText()) readField(*record, record->find(name));
    return record;
  }

  // A member of the wrong kind is dropped. It is reported once, as a list may hold thousands of the same.
  void readField(Record& record, const Field* field) {
    // Read even when there is no field for it: the bytes have to be passed, and what is inside
    // takes its numbers in the tables.
    Value value = read();
    if (field && !field->set(record, value) && misfits_.insert(field).second)
      reportProblem("dropped " + std::string(RecordTypes::of(record)->className) + "." + std::string(field->name) +
                    ": unexpected " + value.kind());
  }

  ByteReader in_;
  size_t limit_, spent_ = 0;
  // depth_ is how many shared values are open right now, reached_ the deepest level seen within
  // the innermost of them.
  int depth_ = 0, reached_ = 0;
  std::vector<std::string_view> texts_;
  std::vector<Shared> objects_;
  std::vector<Class> classes_;
  std::set<const Field*> misfits_;
};

}  // namespace

// Bytes behind the first value are ignored.
Value amf3::decode(std::span<const uint8_t> bytes, size_t limit) { return Decoder(bytes, limit).read(); }
