#pragma once
#include "base/Text.h"
#include "model/table/Compound.h"
#include "model/table/Table.h"

// What a player of the 3D match does: an animation, and when it touches the ball.
struct ActionConfig : Record {
  static constexpr TableForm table{"actionConfigs", "actionConfig", Form::fixed};
  int id = 0;
  std::string actionName, chineseName;  // the animation's label, and its name for people
  int startFrame = 0, endFrame = 0, blendFrames = 0;
  int touchFrame = 0, touchFrame2 = 0;
  int total = 0;  // frames in which only an action of a higher level replaces it
  int beforeFrame = 0, middleFrame = 0, afterAddFrame = 0;  // of the ball's way before, between and after the touches
  int setOrientationType = 0, orientationType = 0;
  int touchType = 0, touchHeight = 0, touchWidth = 0;
  int animationMode = 0;
  int type = 0;  // its level
  int hasSwerve = 0;
  int sound = 0;
  std::string skillIds;
  Fields fields() const override {
    FIELDS(id, actionName, startFrame, endFrame, blendFrames, chineseName, touchFrame, touchFrame2, total, beforeFrame,
           middleFrame, afterAddFrame, setOrientationType, orientationType, touchType, touchHeight, touchWidth,
           animationMode, type, hasSwerve, sound, skillIds);
  }
};

// What happens at a kick-off, a goal, a foul: steps of "type_id_seconds". The n-th row is for the special frame n.
struct SpecialFrame : Record {
  static constexpr TableForm table{"specialFrames", "specialFrame", Form::fixed};
  std::string id, name;
  int repair1 = 0;   // how players move to this frame: 1 a hard cut, 2 sliding
  std::string data;  // "1_201_0;2_1_3"
  Fields fields() const override { FIELDS(id, name, repair1, data); }

  std::vector<std::string> steps() const { return text::split(data, ";"); }
};
