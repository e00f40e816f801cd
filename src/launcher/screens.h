#pragma once
#include "launcher/UpdateReport.h"
#include "layout/LayoutPack.h"

// What the launcher shows, in `the<LauncherParts>()`. What a pack lacks is left out: the game has its own for each.
namespace launcherScreens {
void makeLoadingScreen(const LayoutPack& pack);
void makeNotices(const LayoutPack& pack);

void setBarText(const char* field, const std::string& text);
void showUpdate(const UpdateReport& report);
void showGameLoading(double ratio);  // in the first fifth of the bar
}  // namespace launcherScreens
