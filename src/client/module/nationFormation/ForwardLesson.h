#pragma once
#include "lineup/LineupEditor.h"
#include "runtime/GuideAnswer.h"

// The tutorial's drag: the forward of quality A comes from the bench for another forward. Meanwhile no other token
// takes a touch.
class ForwardLesson {
 public:
  explicit ForwardLesson(LineupEditor& editor) : editor_(editor) {}
  GuideAnswer start();  // his seat and the other's slot, once there are both
  bool finish();        // the two have changed places

 private:
  LineupEditor& editor_;
  Ref<PlayerToken> seat_, slot_;
  Ref<MatchPlayerVO> star_, starter_;
};
