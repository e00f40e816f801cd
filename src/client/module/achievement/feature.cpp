/*
 * Declares the achievement screen as a feature that joins its view, proxy, title and lifetime.
 */
#include "runtime/Feature.h"

#include "module/achievement/AchievementProxy.h"
#include "module/achievement/AchievementView.h"

const Feature achievementFeature = screen<AchievementView, AchievementProxy>(
    {.stem = "Achievement", .title = "成就", .life = Feature::eachLogin, .frame = {.isMenuSprShow = true}});
