#include "runtime/Feature.h"

#include "module/title/TitleMediator.h"

const Feature titleFeature = screen<TitleMediator>({.stem = "Title", .kind = Feature::dialog, .isWayBack = false});
