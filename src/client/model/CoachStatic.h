/*
 * Looks up rows of the weather, trainer and combo tables. The whole lists come by reference, so
 * whoever wants to sort or filter one copies it first.
 */
#pragma once
#include "model/table/PveTeamInfo.h"
#include "model/table/TrainerInfo.h"
#include "model/table/WeatherInfo.h"

namespace CoachStatic {
inline Ref<WeatherInfo> getWeatherById(int id) { return rowBy<&WeatherInfo::id>(id); }
inline const std::vector<Ref<TrainerInfo>>& getAllTrainerInfo() { return rows<TrainerInfo>(); }
inline Ref<TrainerInfo> getTrainerInfoById(int id) { return rowBy<&TrainerInfo::id>(id); }
inline const std::vector<Ref<TrainerComboInfo>>& getAllComboInfo() { return rows<TrainerComboInfo>(); }
}  // namespace CoachStatic
