/*
 * Keeps formation, stance and routine of an edited line-up consistent with the tables. Whoever
 * changes one of the three calls settle() to get a layout that fits.
 */
#include "model/EditedLineup.h"

namespace {
constexpr int usualRoutine = 1000;
}

Ref<FormationCoordinateVO> EditedLineup::layout() const {
  return FormationStatic::getFormationCoordinateDetail(formationId, useStanceId, hightPostion);
}

Ref<FormationCoordinateVO> EditedLineup::settle() {
  using Stances = std::vector<Ref<StanceInfo>>;
  // Looked up anew at each call, since the routine may change in between.
  auto suitable = [this] {
    auto routine = FormationStatic::getAttackRoutineInfoById(useAttackStyleId);
    return routine ? routine->getStanceInfoVec(formationId) : Stances();
  };
  auto current = [this](const StanceInfo& stance) { return stance.id == useStanceId; };
  const Stances& all = FormationStatic::GetStanceInfosByFormationId(formationId);
  if (occasion == inMatch) {
    // During a match a stance of this formation stays, even if the routine doesn't suit it.
    if (firstOf(all, current)) return layout();
    if (const auto& routines = rows<AttackRoutineInfo>(); !routines.empty()) useAttackStyleId = routines.front()->id;
  }
  if (occasion == standing && suitable().empty()) useAttackStyleId = usualRoutine;
  if (Stances stances = suitable(); !stances.empty() && !firstOf(stances, current)) useStanceId = stances.front()->id;

  if (!all.empty() && !firstOf(all, current)) {
    // Ids are compared as text, so 10 comes before 9.
    auto byText = [](const auto& a, const auto& b) { return std::to_string(a->id) < std::to_string(b->id); };
    useStanceId = (*std::min_element(all.begin(), all.end(), byText))->id;
  }
  return layout();
}

// The current formation is put in front even if the table lacks it.
std::vector<int> EditedLineup::formationChoice() const {
  auto ids = FormationStatic::GetFormationAllIds();
  std::erase(ids, formationId);
  ids.insert(ids.begin(), formationId);
  return ids;
}
