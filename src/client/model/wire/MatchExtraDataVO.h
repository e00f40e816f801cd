#pragma once
#include "base/Record.h"

// Morale that both sides lose between two frames.
struct MatchExpendMoraleVO : Record {
  int beginFrame = 0, endFrame = 0, expendHomeMorale = 0, expendAwayMorale = 0;
  Fields fields() const override { FIELDS(beginFrame, endFrame, expendHomeMorale, expendAwayMorale); }
};

// What came of a coach's skill, an all-out attack, an item or a cheer.
struct MatchExtraDataVO : Record {
  int frameIndex = 0;
  bool isSuccess = false;
  int64_t roleId = 0;
  int id = 0;       // of the skill or item
  std::string msg;  // why it failed, or what the cheer says
  int power = 0, addPower = 0;
  int wareNum = 0;  // items of this kind that are left
  int type = 0;     // 1 skill, 2 item, 4 all-out attack, otherwise a cheer
  Ref<MatchExpendMoraleVO> expendMoraleVO;
  Fields fields() const override {
    FIELDS(frameIndex, isSuccess, roleId, id, msg, power, addPower, wareNum, type, expendMoraleVO);
  }
};
