/*
 * Searches the formation tables for layouts, and for the stances in which a formation can play an
 * attack routine.
 */
#include "model/FormationStatic.h"

std::vector<int> FormationStatic::GetFormationAllIds() {
  std::vector<int> ids;
  for (const auto& formation : rows<FormationVO>()) ids.push_back(formation->id);
  return ids;
}

Ref<FormationCoordinateVO> FormationStatic::getFormationCoordinateDetail(int formationId, int stanceId,
                                                                         int highDefensive) {
  return firstOf(rowsBy<&FormationCoordinateVO::stanceId>(stanceId), [&](const FormationCoordinateVO& row) {
    return row.formationId == formationId && row.actionStyle == highDefensive;
  });
}

// Only the layout with the normal line, 1, decides whether a stance suits the routine. A stance
// without such a layout is left out, and the others keep the table's order.
std::vector<Ref<StanceInfo>> AttackRoutineInfo::getStanceInfoVec(int formationId) const {
  std::vector<Ref<StanceInfo>> stances;
  for (const auto& stance : rowsBy<&StanceInfo::formationId>(formationId)) {
    auto layout = FormationStatic::getFormationCoordinateDetail(formationId, stance->id, 1);
    if (layout && layout->isMatchAttackRoute(id)) stances.push_back(stance);
  }
  return stances;
}
