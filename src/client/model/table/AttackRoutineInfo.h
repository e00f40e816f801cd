#pragma once
#include "model/table/Compound.h"
#include "model/table/StanceInfo.h"

// An attack in three phases: who may carry each out, and how strong attacker and defender are in it. A strength is the
// sum of attributes, "1,4", or a part of it, "(1,4)*70%"; "0" stands for none, and "11%" for as many per cent as the
// player's speed.
struct AttackRoutineInfo : Record {
  static constexpr TableForm table{"attackRoutineInfo", "attackRoutine", Form::lenient};
  int id = 0;
  std::string name;
  Numbers start, execute, end;  // slots
  std::string attackStart, attackExecute, attackEnd;
  std::string defendStart, defendExecute, defendEnd;
  std::string defendStartN, defendExecuteN, defendEndN;  // "0": nobody defends
  int startJudge = 0, executeJudge = 0, endJudge = 0;    // 1 strengths, 2 speeds, 3 to 5 the opponent's line
  int judgeOrder = 0;
  std::string stepForward;
  Fields fields() const override {
    FIELDS(id, name, start, execute, end, attackStart, attackExecute, attackEnd, defendStart, defendExecute, defendEnd,
           defendStartN, defendExecuteN, defendEndN, startJudge, executeJudge, endJudge, judgeOrder, stepForward);
  }

  std::vector<Ref<StanceInfo>> getStanceInfoVec(int formationId) const;  // those that can play it
};
