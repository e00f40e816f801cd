#pragma once
#include "model/table/AttackRoutineInfo.h"
#include "model/table/StanceInfo.h"

// A formation, named after the players of its lines: "4-4-2".
struct FormationVO : Record {
  static constexpr TableForm table{"formationInfo", "formation", Form::strict};
  int id = 0;
  std::string name, type;
  Fields fields() const override { FIELDS(id, name, type); }

  const std::vector<Ref<StanceInfo>>& getStanceInfoVec() const { return rowsBy<&StanceInfo::formationId>(id); }
};
