/*
 * Carries a coach's skill with its level, experience and description.
 */
#pragma once
#include "base/Record.h"

struct CoachSkillVO : Record {
  int coachXmlId = 0, skillXmlId = 0, skillLevel = 0, skillExp = 0, isOpen = 0;
  /* Held as a generic Value, so its type says nothing of the content. */
  Value coachSkillInfo;
  std::string skillDescription;
  Fields fields() const override {
    FIELDS(coachXmlId, skillXmlId, skillLevel, skillExp, coachSkillInfo, isOpen, skillDescription);
  }
};
