/*
 * Registers the league's screen, made of LeagueView and LeagueProxy.
 */
#include "runtime/Feature.h"

#include "module/league/LeagueView.h"

const Feature leagueFeature = screen<LeagueView, LeagueProxy>({.stem = "League", .title = "联赛"});
