/*
 * Holds the tactics table, in which the first row settles the columns that are read for every row.
 */
#pragma once
#include "model/table/Table.h"

struct TacticsVO : Record {
  static constexpr TableForm table{"tacticsInfo", "tactics", Form::strict};
  int id = 0;
  std::string name;
  int aoDType = 0, type = 0, suppressType = 0, passStyle = 0;
  std::string effect;
  int photoID = 0, imageID = 0;
  std::string description;
  /* A column of the first row that isn't listed here is logged and skipped. */
  Fields fields() const override {
    FIELDS(id, name, aoDType, type, suppressType, passStyle, effect, photoID, imageID, description);
  }
};
