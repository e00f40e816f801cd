/*
 * Declares the registration screen, without tweens and with isTouched off in its frame.
 */
#include "runtime/Feature.h"

#include "module/register/RegisterProxy.h"
#include "module/register/RegisterView.h"

const Feature registerFeature = screen<RegisterView, RegisterProxy>(
    {.stem = "Register", .useShowTween = false, .useHideTween = false, .frame = {.isTouched = false}});
