/*
 * Handles UTF-8 one character at a time where characters matter: decoding, measuring and cutting
 * all read through `next`, so they agree on what is malformed, and whatever is written goes
 * through `append`. Trimming, splitting and replacing compare plain bytes. Lengths and cuts count
 * a character above U+FFFF as two units, as UTF-16 does.
 */
#include "base/Text.h"

namespace text {

std::string_view trim(std::string_view text) {
  const char* blanks = " \t\r\n\f\v";
  size_t first = text.find_first_not_of(blanks);
  if (first == std::string_view::npos) return {};
  return text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

std::vector<std::string> split(std::string_view text, std::string_view separator) {
  std::vector<std::string> parts;
  size_t start = 0;
  // An empty separator would be found again and again at the same place, so the text then stays
  // whole. "a,,b" at "," gives "a", "" and "b".
  for (size_t at; !separator.empty() && (at = text.find(separator, start)) != std::string_view::npos;
       start = at + separator.size())
    parts.emplace_back(text.substr(start, at - start));
  parts.emplace_back(text.substr(start));
  return parts;
}

std::string join(const std::vector<std::string>& parts, std::string_view separator) {
  std::string joined;
  for (size_t i = 0; i < parts.size(); i++) {
    if (i) joined += separator;
    joined += parts[i];
  }
  return joined;
}

std::string replaceFirst(std::string text, std::string_view from, std::string_view to) {
  size_t at = text.find(from);
  if (at != std::string::npos) text.replace(at, from.size(), to);
  return text;
}

std::string replaceAll(std::string text, std::string_view from, std::string_view to) {
  if (from.empty()) return text;
  // Goes on behind what was put in, so a `to` that contains `from` ends: "a" to "aa" turns "aba"
  // into "aabaa".
  for (size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size())
    text.replace(at, from.size(), to);
  return text;
}

namespace {
constexpr char32_t bad = 0xFFFD;

// Takes one character off the front.
char32_t next(std::string_view& text) {
  unsigned char lead = text.front();
  text.remove_prefix(1);
  if (lead < 0x80) return lead;
  // Continuation bytes, C0, C1 and everything from F5 up can't begin a character.
  int more = lead >= 0xF0 && lead < 0xF5 ? 3 : lead >= 0xE0 && lead < 0xF0 ? 2 : lead >= 0xC2 && lead < 0xE0 ? 1 : 0;
  if (!more) return bad;
  char32_t character = lead & (0x3F >> more);
  for (int i = 0; i < more; i++) {
    // Only the lead byte is gone by now, so what follows is read afresh: E2 41 gives U+FFFD and
    // then "A".
    if (text.size() <= static_cast<size_t>(i) || (text[i] & 0xC0) != 0x80) return bad;
    character = character << 6 | (text[i] & 0x3F);
  }
  // Refuses a character written with more bytes than it needs, such as E0 80 80, and below that
  // the surrogates.
  bool tooLong = character < (more == 3 ? 0x10000u : more == 2 ? 0x800u : 0x80u);
  if (tooLong || character > 0x10FFFF || (character >= 0xD800 && character < 0xE000)) return bad;
  text.remove_prefix(more);
  return character;
}
}  // namespace

std::u32string decode(std::string_view text) {
  std::u32string characters;
  characters.reserve(text.size());
  while (!text.empty()) characters += next(text);
  return characters;
}

void append(std::string& text, char32_t c) {
  if (c < 0x80) {
    text += static_cast<char>(c);
  } else if (c < 0x800) {
    text += {static_cast<char>(0xC0 | c >> 6), static_cast<char>(0x80 | (c & 0x3F))};
  } else if (c < 0x10000) {
    text += {static_cast<char>(0xE0 | c >> 12), static_cast<char>(0x80 | (c >> 6 & 0x3F)),
             static_cast<char>(0x80 | (c & 0x3F))};
  } else {
    text += {static_cast<char>(0xF0 | c >> 18), static_cast<char>(0x80 | (c >> 12 & 0x3F)),
             static_cast<char>(0x80 | (c >> 6 & 0x3F)), static_cast<char>(0x80 | (c & 0x3F))};
  }
}

std::string encode(std::u32string_view characters) {
  std::string text;
  for (char32_t character : characters) append(text, character);
  return text;
}

size_t length(std::string_view text) {
  size_t units = 0;
  while (!text.empty()) units += next(text) > 0xFFFF ? 2 : 1;
  return units;
}

std::string cut(std::string_view text, size_t start, size_t count) {
  std::string part;
  // Adding to npos would wrap around to a small end.
  size_t end = count == std::string::npos ? count : start + count;
  for (size_t at = 0; !text.empty();) {
    char32_t character = next(text);
    size_t after = at + (character > 0xFFFF ? 2 : 1);
    // A wide character that would cross the end is left out, and one that begins before `start` is
    // too: of a single emoji, both cut(text, 0, 1) and cut(text, 1) are empty.
    if (after > end) break;
    if (at >= start) append(part, character);
    at = after;
  }
  return part;
}

}  // namespace text
