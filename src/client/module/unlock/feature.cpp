/*
 * Declares the unlock dialog straight from its view.
 */
#include "runtime/Feature.h"

#include "module/unlock/UnlockView.h"

const Feature unlockFeature = screen<UnlockView>({.stem = "Unlock", .kind = Feature::dialog});
