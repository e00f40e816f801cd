/*
 * Declares the screen titled 包裹: BagView over BagProxy, life eachLogin.
 */
#include "runtime/Feature.h"

#include "module/bag/BagProxy.h"
#include "module/bag/BagView.h"

const Feature bagFeature = screen<BagView, BagProxy>({.stem = "Bag", .title = "包裹", .life = Feature::eachLogin});
