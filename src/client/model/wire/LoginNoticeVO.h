#pragma once
#include "base/Record.h"

// A notice that is shown after the login.
struct LoginNoticeVO : Record {
  int64_t id = 0;
  int type = 0;  // 0 of the system, otherwise of an activity
  std::string title, content;
  double startTime = 0, endTime = 0;  // server time in ms
  Fields fields() const override { FIELDS(id, type, title, content, startTime, endTime); }
};
