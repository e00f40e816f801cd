#pragma once
#include <functional>
#include <string>
#include <vector>

struct TextRun {
  std::string text;
  int color = -1;  // the field's own
  double width = 0;
};
struct TextLine {
  std::vector<TextRun> runs;
  double width = 0;
};

// Lines of a text with <font color='#rrggbb'> and <br/>, broken where they grow wider than that.
std::vector<TextLine> breakText(const std::string& text, double width,
                                const std::function<double(const std::string&)>& measure);
