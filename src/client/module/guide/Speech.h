#pragma once
#include "model/table/GuideCfgVO.h"
#include "module/guide/TypedText.h"

// What a step says: the narrator's text in the middle of a black screen, or a speaker's in a box beside the portrait.
class Speech : public Container {
 public:
  static constexpr double entranceSeconds = 0.5;
  explicit Speech(const GuideCfgVO& row, bool entrance = true);  // without one the speaker is there at once

  TypedText& text() { return *text_; }
  void keepClearOf(const Rect& area);  // of the system layer: what a finger points at

 private:
  void narrate();
  void speak(const GuideCfgVO& row, bool entrance);
  void showPortrait(const std::string& speaker);

  const Ref<TypedText> text_;
  Ref<Container> portrait_, box_;
};
