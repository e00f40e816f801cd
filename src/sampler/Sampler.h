#pragma once
#include "widget/TextArea.h"

// One screen with each kind of node and widget, to look at and to play with.
class Sampler : public Container {
 public:
  Sampler();

 private:
  void showTexts(Container& panel);
  void showPictures(Container& panel);
  void showMotion(Container& panel);
  void showList(Container& panel);
  void showControls(Container& panel);
  void showNotes(Container& panel);
  void note(const std::string& line);

  Ref<TextArea> notes_;
};
