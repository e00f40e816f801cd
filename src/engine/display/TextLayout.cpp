/*
 * Turns a text into letters with formats and places them in lines. `plain` or `markup` makes the
 * letters, then breakLines measures them, sets their pens and fills `lines`, and `align` moves the
 * lines within the field. `align` adds to the pens, so it may run only once after each breakLines,
 * which sets them afresh. A line break stays among the letters as '\n' but belongs to no line.
 */
#include "display/TextLayout.h"

#include "base/Number.h"
#include "base/Text.h"

std::vector<TextLayout::Letter> TextLayout::plain(std::string_view text, const TextFormat& format) {
  std::vector<Letter> letters;
  // Without '\r', a Windows line end counts as one break.
  for (char32_t letter : text::decode(text))
    if (letter != '\r') letters.push_back({letter, format, {}});
  return letters;
}

namespace {

struct Tag {
  std::string name;
  bool closing = false;
  std::vector<std::pair<std::string, std::string>> attributes;
};

// Changes ASCII letters only, so the bytes of other UTF-8 letters stay whole.
std::string lower(std::string_view text) {
  std::string small(text);
  for (char& c : small)
    if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
  return small;
}

// Reads what stands between the angle brackets: font color="#FF0000" size=20 gives the name "font"
// and two attributes. A slash in front marks a closing tag, one at the end is dropped, so "br/" is
// "br".
Tag readTag(std::string_view inside) {
  Tag tag;
  inside = text::trim(inside);
  if (inside.starts_with('/')) tag.closing = true, inside.remove_prefix(1);
  if (inside.ends_with('/')) inside.remove_suffix(1);
  size_t end = inside.find_first_of(" \t\n");
  tag.name = lower(inside.substr(0, end));
  while (end != std::string_view::npos) {
    inside = text::trim(inside.substr(end));
    size_t equals = inside.find('=');
    // A word without '=' or without a value ends the reading; the attributes before it are kept.
    if (equals == std::string_view::npos || equals + 1 >= inside.size()) break;
    char quote = inside[equals + 1];
    bool quoted = quote == '"' || quote == '\'';
    size_t start = equals + (quoted ? 2 : 1);
    // If the closing quote is missing, the value runs to the end of the tag and the loop stops.
    end = quoted ? inside.find(quote, start) : inside.find_first_of(" \t\n", start);
    tag.attributes.emplace_back(lower(text::trim(inside.substr(0, equals))), inside.substr(start, end - start));
    if (quoted && end != std::string_view::npos) end++;
  }
  return tag;
}

// The character that a reference such as &amp; or &#39; names; 0 when it is none.
char32_t reference(std::string_view name) {
  if (name == "amp") return '&';
  if (name == "lt") return '<';
  if (name == "gt") return '>';
  if (name == "quot") return '"';
  if (name == "apos") return '\'';
  if (name == "nbsp") return ' ';
  if (!name.starts_with('#')) return 0;
  bool hex = name.size() > 1 && (name[1] == 'x' || name[1] == 'X');
  char32_t code = 0;
  for (char digit : name.substr(hex ? 2 : 1)) {
    int value = digit >= '0' && digit <= '9' ? digit - '0' : hex && isxdigit(digit) ? (digit | 32) - 'a' + 10 : -1;
    // Checked before each step, so the code can't overflow: 0x10FFFF * 16 + 15 still fits in 32
    // bits. For "#x41" it goes from 4 to 65, an 'A'.
    if (value < 0 || code > 0x10FFFF) return 0;
    code = code * (hex ? 16 : 10) + value;
  }
  return code <= 0x10FFFF ? code : 0;
}

// Takes "#FF8000", "0xFF8000" and "FF8000" alike. Text that is no hexadecimal number gives 0,
// black.
int readColor(const std::string& text) {
  const char* digits = text.c_str();
  if (*digits == '#')
    digits++;
  else if (text.starts_with("0x"))
    digits += 2;
  return static_cast<int>(std::strtoul(digits, nullptr, 16) & 0xFFFFFF);
}

// From here on lie the Chinese, Japanese and Korean letters, which are written without blanks, so
// lines may break between them.
bool isWide(char32_t letter) { return letter >= 0x2E80; }
bool opensLine(char32_t letter) {  // whether a line may begin with it
  return std::u32string_view(U"，。！？、；：）》」』】”’…,.!?;:)%").find(letter) == std::u32string_view::npos;
}
}  // namespace

std::vector<TextLayout::Letter> TextLayout::markup(std::string_view text, const TextFormat& format) {
  std::vector<Letter> letters;
  // The formats of the open tags, innermost last. The first entry is the text's own format and is
  // never removed.
  std::vector<std::pair<std::string, TextFormat>> open{{"", format}};
  auto put = [&](std::string_view part) {
    for (const Letter& letter : plain(part, open.back().second)) letters.push_back(letter);
  };
  while (!text.empty()) {
    size_t special = text.find_first_of("<&");
    put(text.substr(0, special));
    if (special == std::string_view::npos) break;
    text.remove_prefix(special);
    size_t end = text.find(text[0] == '<' ? '>' : ';');
    if (text[0] == '&') {
      // Without a ';' close by, `end` is too large and the '&' is shown as it stands.
      char32_t letter = end < 12 ? reference(text.substr(1, end - 1)) : 0;
      if (letter)
        letters.push_back({letter, open.back().second, {}});
      else
        put("&");
      text.remove_prefix(letter ? end + 1 : 1);
      continue;
    }
    Tag tag = end == std::string_view::npos ? Tag() : readTag(text.substr(1, end - 1));
    bool style = tag.name == "font" || tag.name == "b" || tag.name == "i" || tag.name == "u" || tag.name == "p";
    // Unknown or unfinished tags are shown as text: only the '<' is put here, and reading goes on
    // right after it, so "a < b" stays whole.
    if (!style && tag.name != "br") {
      put("<");
      text.remove_prefix(1);
      continue;
    }
    text.remove_prefix(end + 1);
    if (tag.name == "br") {
      letters.push_back({'\n', open.back().second, {}});
    } else if (tag.closing) {
      // A closing tag counts only for the innermost open one; others are dropped.
      if (open.size() > 1 && open.back().first == tag.name) open.pop_back();
    } else if (open.size() < 100) {
      // Starts as a copy of the enclosing format, so nested tags add up.
      TextFormat inner = open.back().second;
      if (tag.name == "b") inner.bold = true;
      if (tag.name == "i") inner.italic = true;
      for (const auto& [key, value] : tag.attributes) {
        if (key == "color") inner.color = readColor(value);
        if (double size = number::toReal(value); key == "size" && !std::isnan(size))
          inner.size = std::clamp(size, 1.0, 200.0);
        if (key == "face") inner.font = value;
      }
      open.emplace_back(tag.name, inner);
    }
  }
  return letters;
}

// Fills each line as far as it goes and breaks at the last possible place. It can be repeated on
// the same letters, as when they shrink, since it sets every advance and pen anew.
void TextLayout::breakLines(Fonts& fonts, double limit, bool wrap) {
  lines.clear();
  width = height = 0;
  double ascent = 0;
  auto endLine = [&](size_t first, size_t end, double lineWidth) {
    double lineHeight = 0;
    ascent = 0;
    // An empty line has no letters of its own and takes its height from the '\n' that ends it.
    for (size_t i = first; i < std::max(end, std::min(first + 1, letters.size())); i++) {
      lineHeight = std::max(lineHeight, fonts.lineHeight(letters[i].format));
      ascent = std::max(ascent, fonts.ascent(letters[i].format));
    }
    // The largest ascent holds for the whole line, so letters of different sizes share a baseline.
    // With height 24 and ascent 18 it lies 19.5 below the line's top.
    for (size_t i = first; i < end; i++) letters[i].pen.y = height + ascent + (lineHeight - ascent) * 0.25;
    lines.push_back({first, end - first, height, lineHeight, lineWidth});
    width = std::max(width, lineWidth);
    height += lineHeight;
  };

  size_t first = 0, breakAt = 0;  // a line may end before the letter `breakAt`
  double x = 0;
  for (size_t i = 0; i < letters.size(); i++) {
    Letter& letter = letters[i];
    if (letter.letter == '\n') {
      letter.advance = 0;
      letter.pen.x = x;
      endLine(first, i, x);
      first = breakAt = i + 1;
      x = 0;
      continue;
    }
    letter.advance = fonts.glyph(letter.format, letter.letter).advance;
    bool afterBlank = i > first && letters[i - 1].letter == ' ';
    bool betweenWide = i > first && (isWide(letter.letter) || isWide(letters[i - 1].letter));
    if (afterBlank || (betweenWide && opensLine(letter.letter))) breakAt = i;
    // Blanks may stick out, so none is carried to the next line by itself. `i > first` leaves at
    // least one letter in each line, however narrow the field, and 0.01 allows for rounding.
    if (wrap && i > first && x + letter.advance > limit + 0.01 && letter.letter != ' ') {
      // A word longer than the line has no place to break and is cut before this letter.
      size_t next = breakAt > first ? breakAt : i;
      endLine(first, next, letters[next - 1].pen.x + letters[next - 1].advance);
      x = 0;
      // The letters since the break were placed on the old line and move to the new one. With "ab
      // cde", letters 10 wide and a limit of 45, 'd' doesn't fit: 'c' moves to 0 and 'd' follows
      // at 10.
      for (size_t k = next; k < i; k++) letters[k].pen.x = x, x += letters[k].advance;
      first = breakAt = next;
    }
    letter.pen.x = x;
    x += letter.advance;
  }
  if (!letters.empty()) endLine(first, letters.size(), x);
}

void TextLayout::align(double fieldWidth, double fieldHeight, Align across, Align down) {
  auto share = [](Align align) { return align == Align::start ? 0 : align == Align::center ? 0.5 : 1; };
  // A text that is too large starts at the top or left edge instead of moving out beyond it. A
  // line of 60 centred in 100 moves by 20.
  double y = std::max(0.0, fieldHeight - height) * share(down);
  for (const Line& line : lines) {
    double x = std::max(0.0, fieldWidth - line.width) * share(across);
    for (size_t i = line.first; i < line.first + line.count; i++) letters[i].pen = letters[i].pen + Point{x, y};
  }
}
