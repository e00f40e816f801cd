/*
 * Registers the finals' view and proxy as one screen.
 */
#include "runtime/Feature.h"

#include "module/worldCupFinals/WorldCupFinalsView.h"

const Feature worldCupFinalsFeature = screen<WorldCupFinalsView, WorldCupFinalsProxy>(
    {.stem = "WorldCupFinals", .title = "hide", .frame = {.isTopShow = false}});
