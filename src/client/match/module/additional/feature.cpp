/*
 * Registers the tactics pop-up as a dialog, built on the running session and served by its own
 * proxy.
 */
#include "runtime/Feature.h"

#include "match/module/SessionMediator.h"
#include "match/module/additional/MatchAdditionalProxy.h"
#include "match/module/additional/MatchAdditionalView.h"

namespace match {
const Feature additionalFeature = screen<SessionScreen<MatchAdditionalView>, MatchAdditionalProxy>(
    {.stem = "MatchAdditional", .kind = Feature::dialog});
}
