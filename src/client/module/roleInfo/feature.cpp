/*
 * Ties the mediator and proxy of the manager's own screen together as a titled feature with the
 * wholeRun life.
 */
#include "runtime/Feature.h"

#include "module/roleInfo/RoleInfoMediator.h"
#include "module/roleInfo/RoleInfoProxy.h"

const Feature roleInfoFeature =
    screen<RoleInfoMediator, RoleInfoProxy>({.stem = "RoleInfo", .title = "角色", .life = Feature::wholeRun});
