/*
 * Registers the world server's view and proxy as a screen, and the globe's window under the name
 * WorldServerModule.
 */
#include "runtime/Feature.h"

#include "module/worldServer/WorldServerView.h"
#include "runtime/ModuleWindow.h"

const Feature worldServerFeature = screen<WorldServerView, WorldServerProxy>(
    {.stem = "WorldServer", .frame = {.isTopResourceShow = false, .isMainUIShow = false, .isMaskShow = false}});
const ModuleWindow worldServerWindow("WorldServerModule", Showroom::open<World3DView>);
