#pragma once
#include "model/table/Table.h"

// A formation can be played in several stances.
struct StanceInfo : Record {
  static constexpr TableForm table{"stanceInfo", "stance", Form::strict};
  int id = 0;
  std::string name;
  int formationId = 0;
  Fields fields() const override { FIELDS(id, name, formationId); }
};
