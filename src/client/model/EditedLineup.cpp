#include "model/EditedLineup.h"

namespace {
constexpr int usualRoutine = 1000;
}

Ref<FormationCoordinateVO> EditedLineup::settle() {
  using Stances = std::vector<Ref<StanceInfo>>;
  auto suitable = [this] {
    auto routine = FormationStatic::getAttackRoutineInfoById(useAttackStyleId);
    return routine ? routine->getStanceInfoVec(formationId) : Stances();
  };
  auto current = [this](const StanceInfo& stance) { return stance.id == useStanceId; };
  Stances stances = suitable();
  if (stances.empty()) {
    useAttackStyleId = usualRoutine;
    stances = suitable();
  }
  if (!stances.empty() && !firstOf(stances, current)) useStanceId = stances.front()->id;

  const Stances& all = FormationStatic::GetStanceInfosByFormationId(formationId);
  if (!all.empty() && !firstOf(all, current)) {
    auto byText = [](const auto& a, const auto& b) { return std::to_string(a->id) < std::to_string(b->id); };
    useStanceId = (*std::min_element(all.begin(), all.end(), byText))->id;
  }
  return FormationStatic::getFormationCoordinateDetail(formationId, useStanceId, hightPostion);
}
