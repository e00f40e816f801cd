/*
 * Describes the guide to the runtime: GuideProxy, without a screen.
 */
#include "runtime/Feature.h"

#include "module/guide/GuideProxy.h"

const Feature guideFeature = withoutScreen<GuideProxy>({.stem = "Guide", .life = Feature::eachLogin});
