#pragma once
#include "model/table/Compound.h"
#include "model/table/Table.h"

// What a player of a quality and line costs.
struct PlayerRecruitInfo : Record {
  static constexpr TableForm table{"playerRecruitInfo", "playerRecruit", Form::lenient};
  int id = 0;
  int level = 0;     // the quality
  int location = 0;  // the line
  int money = 0;
  Numbers needCardID;  // the cards that count
  int number = 0;      // how many of them
  Fields fields() const override { FIELDS(id, level, location, money, needCardID, number); }
};
