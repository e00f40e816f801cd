/*
 * Describes the login screen to the runtime: LoginMediator and LoginProxy under the stem "Login",
 * living for each login, without a cache and without tweens when it is shown or hidden.
 */
#include "runtime/Feature.h"

#include "module/login/LoginMediator.h"
#include "module/login/LoginProxy.h"

const Feature loginFeature = screen<LoginMediator, LoginProxy>({.stem = "Login",
                                                                .life = Feature::eachLogin,
                                                                .isUseCache = false,
                                                                .useShowTween = false,
                                                                .useHideTween = false,
                                                                .frame = {.isTouched = false}});
