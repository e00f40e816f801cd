#pragma once
#include "model/table/TipsInfo.h"

namespace Quick {
inline Ref<TipsInfo> getTipsInfoById(int id) { return rowBy<&TipsInfo::id>(id); }
std::string randomTip();  // of the whole table
// What to tell while something loads: the tip of that number, "random", or the text itself; any tip when it is empty.
std::string tipText(const std::string& index);
}  // namespace Quick
