#pragma once
#include "model/table/SkillLevelInfo.h"

// A skill of players, or, as a copy with a level, the skill of one.
struct PlayerSkillVO : Record {
  static constexpr TableForm table{"playerSkillInfo", "playerSkill", Form::strict};
  static constexpr int PASSIVE = 1;  // such a skill adds to attributes; the others act in the server's matches

  int id = 0;
  std::string name;
  int starLevel = 0;
  Numbers concretePosition;  // the positions that it is for
  int triggerMode = 0, type = 0, conditionValue = 0, fieldConditions = 0, effectNumerical = 0, target = 0,
      targetCount = 0, critRate = 0;
  double duration = 0, coolDown = 0;
  std::string icon;
  std::string description, courtDescription;  // texts: about it, and for a match
  Fields fields() const override {
    FIELDS(id, name, starLevel, concretePosition, triggerMode, type, conditionValue, fieldConditions, effectNumerical,
           target, targetCount, critRate, duration, coolDown, icon, description, courtDescription);
  }

  int skillLevel = 0;

  Ref<SkillLevelInfo> getSkillLevelInfo() const;
  std::string getDescriptionStr() const;
};
