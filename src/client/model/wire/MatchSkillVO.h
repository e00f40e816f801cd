#pragma once
#include "base/Record.h"

// A coach's skill in a match.
struct MatchSkillVO : Record {
  int skillId = 0, skillLevel = 0;
  std::string skillName, skillDescribe, effectTypeDesc, icon;
  std::vector<std::string> effects;
  int target = 0;        // 1 the side that uses it, 2 the other
  int maintainTime = 0;  // minutes of the match clock
  int useMorale = 0, useTime = 0;
  int pictrue = 0, type = 0, addPower = 0;
  Fields fields() const override {
    FIELDS(skillId, skillLevel, skillName, skillDescribe, effectTypeDesc, effects, icon, target, maintainTime,
           useMorale, useTime, pictrue, type, addPower);
  }
};
