#pragma once
#include "base/Record.h"

// An item that can be used during a match.
struct MatchWareVO : Record {
  int wareId = 0;
  bool used = false;
  std::string wareName, wareDescribe, icon;
  int wareNum = 0;
  Fields fields() const override { FIELDS(wareId, used, wareName, wareDescribe, icon, wareNum); }
};
