#pragma once
#include "base/Record.h"

// One of the manager's phrases for the talk during a match.
struct RoleMatchTalkVO : Record {
  int id = 0;
  std::string talkStr;
  Fields fields() const override { FIELDS(id, talkStr); }
};
