/*
 * Registers the comparison screen, which opens without closing the other modules.
 */
#include "runtime/Feature.h"

#include "module/playerCompare/PlayerCompareMediator.h"

const Feature playerCompareFeature =
    screen<PlayerCompareMediator>({.stem = "PlayerCompare", .title = "球员对比", .isCloseAllModuleWhenOpen = false});
