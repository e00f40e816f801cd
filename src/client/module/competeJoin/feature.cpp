/*
 * Opens the all-star lobby as a screen with its proxy.
 */
#include "runtime/Feature.h"

#include "module/competeJoin/CompeteJoinView.h"

const Feature competeJoinFeature = screen<CompeteJoinView, CompeteJoinProxy>(
    {.stem = "CompeteJoin", .title = "全明星大作战", .life = Feature::eachLogin});
