/*
 * Describes the options screen, with its mediator, the proxy for codes, title, life and menu.
 */
#include "runtime/Feature.h"

#include "module/systemOption/SystemOptionMediator.h"
#include "module/systemOption/SystemOptionProxy.h"

const Feature systemOptionFeature = screen<SystemOptionMediator, SystemOptionProxy>(
    {.stem = "SystemOption", .title = "系统设置", .life = Feature::wholeRun, .frame = {.isMenuSprShow = true}});
