/*
 * Registers the qualifying's view and proxy as one screen.
 */
#include "runtime/Feature.h"

#include "module/worldcup/WorldCupPreliminaryView.h"

const Feature worldCupPreliminaryFeature = screen<WorldCupPreliminaryView, WorldCupPreliminaryProxy>(
    {.stem = "WorldCupPreliminary", .title = "hide", .frame = {.isTopShow = false}});
