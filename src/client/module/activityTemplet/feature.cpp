/*
 * Declares the screen titled 活动, with ActivityTempletView over ActivityTempletProxy and the life
 * eachLogin.
 */
#include "runtime/Feature.h"

#include "module/activityTemplet/ActivityTempletProxy.h"
#include "module/activityTemplet/ActivityTempletView.h"

const Feature activityTempletFeature = screen<ActivityTempletView, ActivityTempletProxy>(
    {.stem = "ActivityTemplet", .title = "活动", .life = Feature::eachLogin});
