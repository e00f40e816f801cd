/*
 * Registers the mediator and its proxy as a fixture that lives on layerBG.
 */
#include "runtime/Feature.h"

#include "module/shareScene/ShareSceneMediator.h"
#include "module/shareScene/ShareSceneProxy.h"

const Feature shareSceneFeature = screen<ShareSceneMediator, ShareSceneProxy>(
    {.stem = "ShareScene", .kind = Feature::fixture, .onLayer = &Layers::layerBG});
