#pragma once
#include "model/table/Compound.h"
#include "model/table/Table.h"

struct TrainerlevelInfo : Record {
  static constexpr TableForm table{"trainerlevelInfo", "trainerlevel", Form::fixed};
  int id = 0, level = 0, experience = 0, upgradeData = 0;
  Fields fields() const override { FIELDS(id, level, experience, upgradeData); }
};

// An assistant trainer. His skill is a coach's skill in matches, under the same id. The one object of his row also
// holds what the account has of him.
struct TrainerInfo : Record {
  static constexpr TableForm table{"trainerInfo", "trainer", Form::lenientPerRow};
  int id = 0;
  std::string name;
  int nationality = 0, quality = 0, maxLevel = 0, needLevel = 0, needMoney = 0;
  std::string skill;
  int icon = 0;
  int description1 = 0;  // a text about him
  int pictrue = 0;
  std::string combination;
  int target = 0, maintainTime = 0, useMoralePerAction = 0;  // the skill's
  std::string effectTypeDesc;
  std::string description;    // a text about the skill
  std::string skillAddValue;  // "1,-10;2,20": its effects
  Fields fields() const override {
    FIELDS(id, name, nationality, quality, maxLevel, needLevel, needMoney, skill, icon, description1, pictrue,
           combination, target, maintainTime, useMoralePerAction, effectTypeDesc, description, skillAddValue);
  }

  int level = 0;  // 0: the manager doesn't have him
  int exp = 0;
  int status = 0;  // 1 working, 0 resting
  void resetAccount() { level = exp = status = 0; }

  std::vector<std::string> effects() const;
  std::string skillDescribe() const;  // the skill's text with the effects' values
};

// Trainers who make all players stronger when they work together.
struct TrainerComboInfo : Record {
  static constexpr TableForm table{"trainerComboInfo", "trainerCombo", Form::fixed};
  int id = 0;
  std::string name;
  std::string trainerIds;  // "1;2;3"
  std::string effact, description;
  Items skillAddValue;  // attributes and gains; the last that is meant counts
  Fields fields() const override { FIELDS(id, name, trainerIds, effact, description, skillAddValue); }

  std::string skillValueDes() const;
  int getKkillValue(int attribute) const;
};
