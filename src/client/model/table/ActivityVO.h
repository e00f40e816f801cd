#pragma once
#include "model/table/Table.h"

struct ActivityVO : Record {
  static constexpr TableForm table{"activityInfo", "activity", Form::fixed};
  int id = 0;
  std::string name;
  int icon = 0, type = 0;
  std::string startTime, endTime;          // "2015-03-07 09:05:00"
  std::string showStartTime, showEndTime;  // when it is listed
  std::string description;                 // of a text
  Fields fields() const override {
    FIELDS(id, name, icon, type, startTime, endTime, showStartTime, showEndTime, description);
  }
};
