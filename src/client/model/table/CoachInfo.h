/*
 * Holds the rows of three coach tables: the coaches with their weather and advantage values, the
 * limits that go with a quality, and the experience that goes with a skill level. They are plain
 * data without lookups of their own; each names its table in a constant and hands out its members
 * through fields().
 */
#pragma once
#include "model/table/Table.h"

// A nation's coach.
struct CoachInfo : Record {
  static constexpr TableForm table{"coachInfo", "coach", Form::lenient};
  int id = 0;
  std::string name;
  int nationID = 0;
  // These stay the raw text of their columns; nothing here splits them or looks them up.
  std::string skill, photo, description;
  int weather = 0;
  std::string weatherEffect;
  int advantageWeather = 0, advantageType = 0, advantageValue = 0;
  std::string weatherDescription;
  // A member that isn't listed here stays out of what fields() hands out, so a new column needs
  // both a member and an entry.
  Fields fields() const override {
    FIELDS(id, name, nationID, skill, photo, description, weather, weatherEffect, advantageWeather, advantageType,
           advantageValue, weatherDescription);
  }
};

// How far a coach of a quality can go.
struct CoachQualityInfo : Record {
  static constexpr TableForm table{"coachQualityInfo", "coachQuality", Form::fixed};
  int id = 0, coachLevelLimit = 0, coachSkillLevelLimit = 0, quality = 0, qualityBreakItemCount = 0;
  Fields fields() const override { FIELDS(id, coachLevelLimit, coachSkillLevelLimit, quality, qualityBreakItemCount); }
};

struct CoachSkillLevelInfo : Record {
  static constexpr TableForm table{"coachSkillLevelInfo", "coachSkillLevel", Form::fixed};
  int id = 0, level = 0, exp = 0;
  Fields fields() const override { FIELDS(id, level, exp); }
};
