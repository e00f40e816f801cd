/*
 * Declares the rank screen with its view, proxy and title.
 */
#include "runtime/Feature.h"

#include "module/rank/RankProxy.h"
#include "module/rank/RankView.h"

const Feature rankFeature =
    screen<RankView, RankProxy>({.stem = "Rank", .title = "排行榜", .frame = {.isMenuSprShow = true}});
