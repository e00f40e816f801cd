#pragma once
#include "base/Record.h"

// Stamina.
struct BloodVO : Record {
  int value = 0, maxValue = 0;
  int outTime = 0;  // seconds until the next point
  Fields fields() const override { FIELDS(value, maxValue, outTime); }
};
