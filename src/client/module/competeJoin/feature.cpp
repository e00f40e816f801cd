#include "module/competeJoin/CompeteJoinView.h"
#include "runtime/Feature.h"

const Feature competeJoinFeature = screen<CompeteJoinView, CompeteJoinProxy>(
    {.stem = "CompeteJoin", .title = "全明星大作战", .life = Feature::eachLogin});
