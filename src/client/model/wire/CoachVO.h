/*
 * A coach's level, experience, quality and skills, with the skill list left as a raw Value.
 */
#pragma once
#include "base/Record.h"

struct CoachVO : Record {
  int xmlCoachId = 0, coachLevel = 0, coachExperience = 0, coachQuality = 1;
  Value skillList;
  Fields fields() const override { FIELDS(xmlCoachId, coachLevel, coachExperience, coachQuality, skillList); }
};
