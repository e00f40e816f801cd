/*
 * Describes the tactics screen, which leaves other modules open and hides the top.
 */
#include "runtime/Feature.h"

#include "module/tactics/TacticsProxy.h"
#include "module/tactics/TacticsView.h"

const Feature tacticsFeature = screen<TacticsView, TacticsProxy>(
    {.stem = "Tactics", .title = "战术", .isCloseAllModuleWhenOpen = false, .frame = {.isTopShow = false}});
