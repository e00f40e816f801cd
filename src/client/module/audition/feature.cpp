/*
 * Declares the screen titled 海选赛: AuditionView over AuditionProxy.
 */
#include "runtime/Feature.h"

#include "module/audition/AuditionView.h"

const Feature auditionFeature = screen<AuditionView, AuditionProxy>({.stem = "Audition", .title = "海选赛"});
