#pragma once
#include "display/Fonts.h"

enum class Align { start, center, end };

// Letters with their styles, put into lines.
struct TextLayout {
  struct Letter {
    char32_t letter;
    TextFormat format;
    Point pen;  // on the line's base
    double advance = 0;
  };
  struct Line {
    size_t first, count;  // letters
    double top, height, width;
  };
  std::vector<Letter> letters;
  std::vector<Line> lines;
  double width = 0, height = 0;

  // Lines end at line feeds and, when they may not be wider than `width`, at blanks and between Chinese letters.
  void breakLines(Fonts& fonts, double width, bool wrap);
  void align(double width, double height, Align across, Align down);

  static std::vector<Letter> plain(std::string_view text, const TextFormat& format);
  // <font color='#FFCC00' size='20'>, <b>, <i>, <br/> and character references; what is no markup stays as it is.
  static std::vector<Letter> markup(std::string_view text, const TextFormat& format);
};
