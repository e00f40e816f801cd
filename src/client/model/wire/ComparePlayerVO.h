/*
 * Ties one player, by his id, to one position.
 */
#pragma once
#include "base/Record.h"

struct ComparePlayerVO : Record {
  int playerXmlId = 0;
  int currPosition = 0;  // 1 to 12
  Fields fields() const override { FIELDS(playerXmlId, currPosition); }
};
