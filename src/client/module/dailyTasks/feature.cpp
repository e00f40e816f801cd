/*
 * Registers the daily tasks screen without a title, which the mediator sets at each opening.
 */
#include "runtime/Feature.h"

#include "module/dailyTasks/DailyTasksMediator.h"
#include "module/dailyTasks/DailyTasksProxy.h"

const Feature dailyTasksFeature =
    screen<DailyTasksMediator, DailyTasksProxy>({.stem = "DailyTasks", .life = Feature::wholeRun});
