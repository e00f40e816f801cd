#pragma once
#include "model/table/Table.h"

// How far players of a quality can rise.
struct PlayerBreakUpInfo : Record {
  static constexpr TableForm table{"playerBreakUpInfo", "playerBreakUp", Form::lenient};
  int id = 0, quality = 0, normalInitMaxLevel = 0, normalFinalMaxLevel = 0;
  Fields fields() const override { FIELDS(id, quality, normalInitMaxLevel, normalFinalMaxLevel); }
};
