#pragma once
#include "display/Quad.h"
#include "display/TextField.h"
#include "widget/ScrollContainer.h"

// Marked-up text that grows downwards, with a frame and a bar that always shows where one is.
class TextArea : public ScrollContainer {
 public:
  TextArea(double width, double height);

  TextFormat format;  // of what is appended from now on
  int borderColor = 0xFFFFFF;

  void appendText(const std::string& markup);  // on a new line
  void clear();
  std::string text() const;  // the markup, a line feed after each

 protected:
  void arrange() override;
  Point contentSize() override { return {width_, textHeight_}; }

 private:
  double textHeight_ = 0;
  std::array<Ref<Quad>, 4> border_;
  const Ref<Quad> bar_;
};
