/*
 * Finds formations, stances, layouts and attack routines by their keys. A formation can have
 * several stances, and a layout depends on formation, stance and defensive line together, so a
 * line-up's own layout comes from the detailed lookup.
 */
#pragma once
#include "model/table/FormationCoordinateVO.h"
#include "model/table/FormationVO.h"

namespace FormationStatic {
inline Ref<FormationVO> getFormationById(int id) { return rowBy<&FormationVO::id>(id); }
std::vector<int> GetFormationAllIds();
inline const std::vector<Ref<StanceInfo>>& GetStanceInfosByFormationId(int formationId) {
  return rowsBy<&StanceInfo::formationId>(formationId);
}
inline Ref<FormationCoordinateVO> getFormationCoordinateById(int id) { return rowBy<&FormationCoordinateVO::id>(id); }
// `highDefensive` is 1 for the normal line and 2 for the high one.
Ref<FormationCoordinateVO> getFormationCoordinateDetail(int formationId, int stanceId, int highDefensive);
inline Ref<AttackRoutineInfo> getAttackRoutineInfoById(int id) { return rowBy<&AttackRoutineInfo::id>(id); }
}  // namespace FormationStatic
