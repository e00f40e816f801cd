/*
 * Defines the recruiting screen from its mediator and proxy, with its stem, title and life.
 */
#include "runtime/Feature.h"

#include "module/playerRecruit/PlayerRecruitMediator.h"
#include "module/playerRecruit/PlayerRecruitProxy.h"

const Feature playerRecruitFeature = screen<PlayerRecruitMediator, PlayerRecruitProxy>(
    {.stem = "PlayerRecruit", .title = "球员招募", .life = Feature::eachLogin, .isCloseAllModuleWhenOpen = false});
