#pragma once
#include "base/Record.h"

// A tactics book that the manager has.
struct RoleTacticsBookVO : Record {
  int tacticsXmlId = 0, bookLevel = 1, haveSummaryCount = 0, upgradeSummaryCount = 0;
  bool isSelected = false;  // chosen to be used up in an upgrade; ours alone
  Fields fields() const override { FIELDS(tacticsXmlId, bookLevel, haveSummaryCount, upgradeSummaryCount); }
};
