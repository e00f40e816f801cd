#pragma once
#include "base/Record.h"

// A title that a manager holds.
struct RoleTitleDTO : Record {
  int64_t roleId = 0;
  int titileXmlId = 0;
  int leftHours = 0;   // -1 for good
  int isActivate = 0;  // 1: he wears it
  Fields fields() const override { FIELDS(roleId, titileXmlId, leftHours, isActivate); }

  std::string getLeftDays() const {
    if (leftHours >= 24) return "时效：" + std::to_string((leftHours + 23) / 24) + "天";
    if (leftHours > 0) return "时效：" + std::to_string(leftHours) + "小时";
    return leftHours == -1 ? "时效：永久" : "";
  }
};
