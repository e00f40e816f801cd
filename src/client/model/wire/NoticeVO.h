#pragma once
#include "base/Record.h"

// A notice that runs over the main scene.
struct NoticeVO : Record {
  int64_t id = 0;  // above 0: it is repeated until `endTime`
  std::string color, content;
  double startTime = 0, endTime = 0;  // server time in ms
  Fields fields() const override { FIELDS(id, color, content, startTime, endTime); }
};
