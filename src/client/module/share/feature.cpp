/*
 * Declares the two proxies of this folder as features without a screen, both living `eachLogin`.
 */
#include "runtime/Feature.h"

#include "module/share/RoomProxy.h"
#include "module/share/ShareProxy.h"

const Feature shareFeature = withoutScreen<ShareProxy>({.stem = "Share", .life = Feature::eachLogin});
const Feature roomFeature = withoutScreen<RoomProxy>({.stem = "Room", .life = Feature::eachLogin});
