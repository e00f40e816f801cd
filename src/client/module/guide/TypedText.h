#pragma once
#include "base/EventLoop.h"
#include "display/Container.h"
#include "display/TextField.h"

// A text that appears letter by letter. "&" begins a new line, "@name" is the manager's name, "<…>" is markup.
class TypedText : public Container {
 public:
  static constexpr double fontSize = 32, lineHeight = 40;
  TypedText(const std::string& text, const std::string& name, double lineWidth);

  size_t lineCount() const { return lines_.size(); }
  double widest() const;  // estimated from the number of letters

  void type(std::function<void()> completed);
  void showWhole() { whole_ = true; }  // also before the typing has begun
  bool isComplete() const { return complete_; }

 private:
  struct Line {
    Ref<TextField> field;
    std::vector<std::string> letters;  // each with the tags before it
  };
  void tick();

  std::vector<Line> lines_;
  size_t line_ = 0, letter_ = 0;
  bool whole_ = false, complete_ = false;
  std::function<void()> completed_;
};
