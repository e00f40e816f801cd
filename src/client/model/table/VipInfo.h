#pragma once
#include "model/table/Table.h"

// What a VIP level brings.
struct VipInfo : Record {
  static constexpr TableForm table{"vipInfo", "vip", Form::fixed};
  int id = 0;
  std::string icon;
  int level = 0, type = 0;
  int value = 0;            // stands in the text in place of "xN"
  std::string description;  // of a text
  Fields fields() const override { FIELDS(id, icon, level, type, value, description); }
};

struct VipLevelInfo : Record {
  static constexpr TableForm table{"vipLevelInfo", "vipLevel", Form::fixed};
  int id = 0, description = 0;
  int exp = 0;  // with which it is complete
  int level = 0;
  Fields fields() const override { FIELDS(id, description, exp, level); }
};
