#include "runtime/Feature.h"

#include "module/playerUpgrade/PlayerUpgradeMediator.h"
#include "module/playerUpgrade/PlayerUpgradeProxy.h"

const Feature playerUpgradeFeature =
    screen<PlayerUpgradeMediator, PlayerUpgradeProxy>({.stem = "PlayerUpgrade",
                                                       .title = "球员升级",
                                                       .life = Feature::eachLogin,
                                                       .frame = {.isMainUIShow = false, .isMaskShow = false}});
