/*
 * Registers the chat as a fixture on `layerUIOver`, for the whole run.
 */
#include "runtime/Feature.h"

#include "module/chat/ChatMediator.h"
#include "module/chat/ChatProxy.h"

const Feature chatFeature = screen<ChatMediator, ChatProxy>(
    {.stem = "Chat", .life = Feature::wholeRun, .kind = Feature::fixture, .onLayer = &Layers::layerUIOver});
