#pragma once
#include "match/models/MatchDataInfo.h"

namespace match {
// The match clock at a frame: "45:05", or "点球" in the shoot-out. With `needSkip` it is empty but at every fifth
// second, and what is shown stays.
std::string outPutTime(int frame, const MatchHead& head, bool needSkip = true);
}  // namespace match
