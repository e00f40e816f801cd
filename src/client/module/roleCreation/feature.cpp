/*
 * Declares the role creation screen, without tweens and with isTouched off in its frame.
 */
#include "runtime/Feature.h"

#include "module/roleCreation/RoleCreationProxy.h"
#include "module/roleCreation/RoleCreationView.h"

const Feature roleCreationFeature = screen<RoleCreationView, RoleCreationProxy>(
    {.stem = "RoleCreation", .useShowTween = false, .useHideTween = false, .frame = {.isTouched = false}});
