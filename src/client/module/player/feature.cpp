/*
 * Registers the squad screen from its view and proxy, with a life of one login.
 */
#include "runtime/Feature.h"

#include "module/player/PlayerProxy.h"
#include "module/player/PlayerView.h"

const Feature playerFeature =
    screen<PlayerView, PlayerProxy>({.stem = "Player", .title = "球员", .life = Feature::eachLogin});
