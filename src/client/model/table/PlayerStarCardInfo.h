#pragma once
#include "model/table/Compound.h"
#include "model/table/Table.h"

// The cards with which players of a quality and line get stars.
struct PlayerStarCardInfo : Record {
  static constexpr TableForm table{"playerStarCardInfo", "", Form::perRow};
  int id = 0, quality = 0, location = 0;
  Numbers cardId;
  Fields fields() const override { FIELDS(id, quality, location, cardId); }
};
