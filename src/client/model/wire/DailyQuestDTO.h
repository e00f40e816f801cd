#pragma once
#include "base/Record.h"

// How far a task is.
struct DailyQuestDTO : Record {
  enum State { underWay, done, rewarded };
  int xmlId = 0, currValue = 0;
  int currState = underWay;
  Fields fields() const override { FIELDS(xmlId, currValue, currState); }

  using List = std::vector<Ref<DailyQuestDTO>>;
  static List read(const Value& tasks);
  // As task lists show them: what can be claimed first, what has been claimed last; then by the digits of their ids.
  static List sorted(const List& tasks);
};
