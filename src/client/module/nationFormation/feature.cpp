#include "runtime/Feature.h"

#include "module/nationFormation/NationFormationMediator.h"
#include "module/nationFormation/NationFormationProxy.h"

const Feature nationFormationFeature = screen<NationFormationMediator, NationFormationProxy>(
    {.stem = "NationFormation", .title = "国家队阵容", .isRemoveCommand = true});
