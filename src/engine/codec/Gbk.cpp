/*
 * Converts text between UTF-8 and GBK with iconv, piece by piece through a small buffer. Both
 * directions share `convert` and differ in what they do where iconv stops.
 */
#include "codec/Gbk.h"

#include <iconv.h>

#include <cerrno>
#include <memory>
#include <stdexcept>

namespace {

// What can't be converted goes to `skip`, which answers how many bytes to leave out.
template <class Skip>
std::string convert(std::string_view text, const char* to, const char* from, Skip skip) {
  iconv_t opened = iconv_open(to, from);
  if (opened == iconv_t(-1)) throw std::runtime_error("the system knows no GBK");
  std::unique_ptr<void, int (*)(iconv_t)> converter(opened, iconv_close);
  std::string result;
  char* in = const_cast<char*>(text.data());
  size_t left = text.size();
  while (left) {
    char buffer[256];
    char* out = buffer;
    size_t room = sizeof buffer;
    // E2BIG only means that the buffer is full: iconv has moved `in` and `left`, and the next
    // round goes on from there.
    bool failed = iconv(converter.get(), &in, &left, &out, &room) == size_t(-1) && errno != E2BIG;
    // This comes before `skip`, so that a "?" lands behind the text converted so far.
    result.append(buffer, out);
    if (!failed) continue;
    size_t skipped = std::min(left, skip(std::string_view(in, left), result));
    in += skipped;
    left -= skipped;
  }
  return result;
}

}  // namespace

std::string gbk::encode(std::string_view utf8) {
  return convert(utf8, "GBK", "UTF-8", [](std::string_view rest, std::string& result) {
    result += '?';
    // The first byte goes together with its continuation bytes, so a lacking character of four
    // bytes gives one "?", not four.
    size_t length = 1;
    while (length < rest.size() && (rest[length] & 0xC0) == 0x80) length++;
    return length;
  });
}

std::string gbk::decode(std::string_view gbk) {
  return convert(gbk, "UTF-8", "GBK", [](std::string_view, std::string&) { return size_t(1); });
}
