/*
 * Declares the prompt as a fixture that has a mediator and no proxy.
 */
#include "runtime/Feature.h"

#include "module/prompt/PromptMediator.h"

const Feature promptFeature = screen<PromptMediator>({.stem = "Prompt", .kind = Feature::fixture});
