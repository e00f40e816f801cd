#pragma once
#include "match/models/MatchDataInfo.h"
#include "model/FormationStatic.h"

namespace match {
// Where one side of a player list stands; null when the table doesn't have it.
inline Ref<FormationCoordinateVO> formationOf(const MatchPlayersInfo& list, bool home) {
  using FormationStatic::getFormationCoordinateDetail;
  return home ? getFormationCoordinateDetail(list.homeFormationId, list.homeXmlStanceId, list.homeHighDefensive)
              : getFormationCoordinateDetail(list.awayFormationId, list.awayXmlStanceId, list.awayHighDefensive);
}
}  // namespace match
