#pragma once
#include "layout/LayoutPack.h"
#include "match/controllers/MatchSession.h"

namespace match {

// Puts the match's statistics into `place`: the server's, or else those of the last package.
void fillStatistics(Container& place, MatchSession& session, const Ref<LayoutPack>& pack);

}  // namespace match
