/*
 * Registers the trainers' screen with its title for the whole run.
 */
#include "runtime/Feature.h"

#include "module/coach/CoachMediator.h"
#include "module/coach/CoachProxy.h"

const Feature coachFeature =
    screen<CoachMediator, CoachProxy>({.stem = "Coach", .title = "国家教练", .life = Feature::wholeRun});
