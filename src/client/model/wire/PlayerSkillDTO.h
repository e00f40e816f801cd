#pragma once
#include "base/Record.h"

struct PlayerSkillVO;

struct PlayerSkillDTO : Record {
  int skillXmlId = 0, skillLevel = 0;
  Fields fields() const override { FIELDS(skillXmlId, skillLevel); }

  Ref<PlayerSkillVO> skillVO() const;  // a copy of the skill's row with this level; null when there is no such skill
};
