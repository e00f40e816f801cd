/*
 * Registers LogView as a fixture on the debug layer that lasts the whole run and leaves the top
 * alone.
 */
#include "runtime/Feature.h"

#include "module/log/LogView.h"

const Feature logFeature = screen<LogView>({.stem = "Log",
                                            .life = Feature::wholeRun,
                                            .kind = Feature::fixture,
                                            .onLayer = &Layers::layerDebug,
                                            .leavesTopAlone = true});
