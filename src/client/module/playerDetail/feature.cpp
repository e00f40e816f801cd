/*
 * Registers the detail screen, which opens without closing the other modules, uses no tween for
 * showing or hiding, and turns off `isTopShow` in its frame.
 */
#include "runtime/Feature.h"

#include "module/playerDetail/PlayerDetailMediator.h"

const Feature playerDetailFeature = screen<PlayerDetailMediator>({.stem = "PlayerDetail",
                                                                  .isCloseAllModuleWhenOpen = false,
                                                                  .useShowTween = false,
                                                                  .useHideTween = false,
                                                                  .frame = {.isTopShow = false}});
