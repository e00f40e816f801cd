/*
 * One entry of a gift bag: what it holds, how many, and its texts.
 */
#pragma once
#include "base/Record.h"

struct GiftBagVO : Record {
  int id = 0;
  int itemType = 0;  // 1 an item, otherwise a player
  int itemId = 0;
  std::string title, detial;
  int num = 0;
  Fields fields() const override { FIELDS(id, itemType, itemId, title, detial, num); }
};
