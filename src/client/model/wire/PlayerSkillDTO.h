#pragma once
#include "Record.h"

struct PlayerSkillDTO : Record {
  int skillXmlId = 0, skillLevel = 0;
  Fields fields() const override { FIELDS(skillXmlId, skillLevel); }
};
