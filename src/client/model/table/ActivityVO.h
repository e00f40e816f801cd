#pragma once
#include "model/table/Table.h"

struct ActivityVO : Record {
  static constexpr TableForm table{"activityInfo", "activity", Form::fixed};
  static constexpr int SIGN_IN = 3;  // of a month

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

namespace ActivityStatic {
// Those that are listed at that time of the server, in ms since 1970; not in their first and last moment.
std::vector<Ref<ActivityVO>> getActivityOnShow(double time);
}  // namespace ActivityStatic
