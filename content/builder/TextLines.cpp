/*
 * Breaks marked-up text into lines of coloured runs. breakText walks over the decoded letters:
 * tags change the colour or start a line, while words and single characters go to `put`, which
 * measures them and opens a new line when the current one is full.
 */
#include "builder/TextLines.h"

#include <cstdlib>

#include "base/Text.h"

std::vector<TextLine> breakText(const std::string& text, double width,
                                const std::function<double(const std::string&)>& measure) {
  std::vector<TextLine> lines(1);
  int color = -1;
  auto put = [&](const std::string& piece) {
    const double wide = measure(piece);
    // Half a unit of overrun is tolerated. A piece too wide for any line still goes onto an empty
    // one, so no blank line comes before it.
    if (lines.back().width + wide > width + 0.5 && !lines.back().runs.empty()) lines.emplace_back();
    TextLine& line = lines.back();
    if (line.runs.empty() || line.runs.back().color != color) line.runs.push_back({"", color, 0});
    line.runs.back().text += piece;
    line.runs.back().width += wide;
    line.width += wide;
  };
  std::u32string letters = text::decode(text);
  for (size_t i = 0; i < letters.size(); ++i) {
    if (letters[i] == '\n') {
      lines.emplace_back();
    } else if (letters[i] == '<' && letters.find(U'>', i) != std::u32string::npos) {
      size_t end = letters.find(U'>', i);
      std::string tag = text::encode(letters.substr(i + 1, end - i - 1));
      if (tag.starts_with("br") || tag.starts_with("BR")) lines.emplace_back();
      if (size_t at = tag.find('#'); tag.starts_with("font") && at != std::string::npos) {
        // Parsing stops at the closing quote: '#ff8000' becomes 0xff8000.
        color = int(std::strtol(tag.c_str() + at + 1, nullptr, 16));
      }
      if (tag == "/font") color = -1;
      i = end;
    } else if (letters[i] < 128 && letters[i] != ' ') {  // words stay whole
      size_t end = i;
      while (end < letters.size() && letters[end] > ' ' && letters[end] < 128 && letters[end] != '<') ++end;
      put(text::encode(letters.substr(i, end - i)));
      i = end - 1;
    } else {
      put(text::encode(letters.substr(i, 1)));
    }
  }
  return lines;
}
