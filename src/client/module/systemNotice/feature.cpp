/*
 * Describes the notice screen, with its mediator and caching turned off.
 */
#include "runtime/Feature.h"

#include "module/systemNotice/SystemNoticeMediator.h"

const Feature systemNoticeFeature = screen<SystemNoticeMediator>({.stem = "SystemNotice", .isUseCache = false});
