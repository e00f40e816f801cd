#pragma once
#include <string>

// One of those that can be told before any table is there.
std::string launcherTip();
