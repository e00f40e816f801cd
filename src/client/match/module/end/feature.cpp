/*
 * Declares the screen for the end of a match, which leaves other modules open and closes without a
 * tween.
 */
#include "runtime/Feature.h"

#include "match/module/SessionMediator.h"
#include "match/module/end/MatchEndView.h"

const Feature matchEndFeature = screen<match::SessionScreen<match::MatchEndView>, match::MatchEndProxy>(
    {.stem = "MatchEnd",
     .isCloseAllModuleWhenOpen = false,
     .useHideTween = false,
     .frame = {.isShowScene = false, .isTouched = false, .isTopShow = false}});
