/*
 * Ties the mediator and proxy of the details screen together as a feature with the eachLogin life.
 */
#include "runtime/Feature.h"

#include "module/roleDetail/RoleDetailMediator.h"
#include "module/roleDetail/RoleDetailProxy.h"

const Feature roleDetailFeature =
    screen<RoleDetailMediator, RoleDetailProxy>({.stem = "RoleDetail", .life = Feature::eachLogin});
