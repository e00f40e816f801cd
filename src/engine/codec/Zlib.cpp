/*
 * Unpacks and packs zlib streams in memory. Unpacking grows its buffer round by round up to a
 * limit, as the stream doesn't tell its size; packing knows its bound beforehand and takes one
 * step.
 */
#include "codec/Zlib.h"

#include <zlib.h>

#include "base/FormatError.h"

Bytes zlib::inflate(std::span<const uint8_t> packed, size_t limit) {
  z_stream stream{};
  if (inflateInit(&stream) != Z_OK) throw std::bad_alloc();
  std::unique_ptr<z_stream, int (*)(z_stream*)> end(&stream, inflateEnd);
  stream.next_in = const_cast<Bytef*>(packed.data());
  stream.avail_in = packed.size();
  Bytes bytes;
  for (int state = Z_OK; state != Z_STREAM_END;) {
    size_t done = bytes.size();
    if (done >= limit) throw FormatError("the data unfolds to too much");
    // Most pictures unfold to about ten times their size.
    bytes.resize(std::min(limit, std::max<size_t>({done * 2, packed.size() * 12, 1024})));
    // Set anew in each round, because `resize` may have moved the bytes.
    stream.next_out = bytes.data() + done;
    stream.avail_out = bytes.size() - done;
    state = ::inflate(&stream, Z_NO_FLUSH);
    // A stream that is cut short ends here too: without input zlib makes no progress and returns
    // Z_BUF_ERROR.
    if (state != Z_OK && state != Z_STREAM_END) throw FormatError("not a whole zlib stream");
    bytes.resize(bytes.size() - stream.avail_out);
  }
  return bytes;
}

Bytes zlib::deflate(std::span<const uint8_t> bytes, int level) {
  Bytes packed(compressBound(bytes.size()));
  // Goes in as the room there is and comes back as the length used.
  uLongf size = packed.size();
  if (compress2(packed.data(), &size, bytes.data(), bytes.size(), level) != Z_OK) throw std::bad_alloc();
  packed.resize(size);
  return packed;
}
