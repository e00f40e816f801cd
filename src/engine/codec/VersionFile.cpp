/*
 * Reads and writes version files, which are zlib streams. Inside are the version, the length of
 * the build time and its text; a list adds an AMF3 array of texts right behind. `takeHeader` and
 * `plainHeader` mirror each other and must change together.
 */
#include "codec/VersionFile.h"

#include "base/ByteReader.h"
#include "base/ByteWriter.h"
#include "codec/Amf3.h"
#include "codec/Zlib.h"

namespace {
constexpr size_t largestList = 16 << 20;

VersionFile takeHeader(ByteReader& reader) {
  int version = reader.readInt();
  return {version, reader.readText(reader.readInt())};
}

Bytes plainHeader(const VersionFile& file) {
  Bytes bytes;
  ByteWriter writer(bytes);
  writer.writeInt(file.version);
  writer.writeInt(static_cast<int>(file.buildTime.size()));
  writer.writeText(file.buildTime);
  return bytes;
}
}  // namespace

// Works on a file with a list too: what follows the header is left unread.
VersionFile VersionFile::readHeader(std::span<const uint8_t> file) {
  Bytes bytes = zlib::inflate(file, largestList);
  ByteReader reader(bytes);
  return takeHeader(reader);
}

VersionFile VersionFile::readList(std::span<const uint8_t> file) {
  Bytes bytes = zlib::inflate(file, largestList);
  ByteReader reader(bytes);
  VersionFile read = takeHeader(reader);
  Value entries = amf3::decode(reader.rest(), 4 * largestList);
  if (!entries.is<Ref<List>>()) throw FormatError("this is no list of files");
  for (const Value& entry : entries.items()) {
    if (!entry.is<std::string>()) throw FormatError("an entry of the list is no text");
    read.entries.push_back(entry.toText());
  }
  return read;
}

Bytes VersionFile::header() const { return zlib::deflate(plainHeader(*this)); }

Bytes VersionFile::list() const {
  Bytes bytes = plainHeader(*this);
  // Appends behind the header. The AMF3 numbering starts afresh there, as `readList` decodes from
  // that point.
  amf3::encode(make<List>(entries.begin(), entries.end()), bytes);
  return zlib::deflate(bytes);
}

std::string VersionFile::text() const {
  // The extra zero keeps 105 from reading "1.5"; 112 gives "1.12".
  return std::to_string(version / 100) + (version % 100 < 10 ? ".0" : ".") + std::to_string(version % 100);
}
