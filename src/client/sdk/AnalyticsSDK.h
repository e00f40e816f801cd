#pragma once
#include "model/wire/RoleVO.h"

// Tells the analytics service when the game is used, and by which manager. Nothing without the setting `analyticsKey`.
namespace AnalyticsSDK {
void onStart();  // also on each activation
void onDeactivate();
void onLogin(const RoleVO& role);
void onLevelUp(const RoleVO& role);
}  // namespace AnalyticsSDK
