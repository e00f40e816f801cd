/*
 * Registers the national team's line-up screen from its view and proxy.
 */
#include "runtime/Feature.h"

#include "module/nationFormation/NationFormationView.h"

const Feature nationFormationFeature = screen<NationFormationView, NationFormationProxy>(
    {.stem = "NationFormation", .title = "国家队阵容", .isRemoveCommand = true});
