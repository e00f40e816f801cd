#pragma once
#include "model/table/CoachInfo.h"
#include "model/table/PveTeamInfo.h"
#include "model/table/TrainerInfo.h"
#include "model/table/WeatherInfo.h"

namespace CoachStatic {
inline Ref<WeatherInfo> getWeatherById(int id) { return rowBy<&WeatherInfo::id>(id); }
inline Ref<CoachInfo> getCoachInfoById(int id) { return rowBy<&CoachInfo::id>(id); }
inline const std::vector<Ref<TrainerInfo>>& getAllTrainerInfo() { return rows<TrainerInfo>(); }
inline Ref<TrainerInfo> getTrainerInfoById(int id) { return rowBy<&TrainerInfo::id>(id); }
inline const std::vector<Ref<TrainerComboInfo>>& getAllComboInfo() { return rows<TrainerComboInfo>(); }
inline Ref<PveTeamInfo> getPveTeamInfoById(int id) { return rowBy<&PveTeamInfo::id>(id); }
}  // namespace CoachStatic
