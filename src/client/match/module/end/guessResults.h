#pragma once
#include "layout/LayoutPack.h"

namespace match {

// The panel with the questions of a league match: rows of [subject, what came true, what he answered or null].
Ref<Container> createGuessResults(const Value& rows, const Ref<LayoutPack>& pack);

}  // namespace match
