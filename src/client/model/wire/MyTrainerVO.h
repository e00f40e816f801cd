#pragma once
#include "base/Record.h"

// One of the manager's trainers.
struct MyTrainerVO : Record {
  int xmlId = 0, level = 0, exp = 0;
  int status = 0;  // 1 working, 0 resting
  Fields fields() const override { FIELDS(xmlId, level, status, exp); }
};
