/*
 * Takes the game back to its login from wherever it stands. Connections are closed first, then the
 * scene and the modules, and only then are proxies and pictures renewed, so that the login module
 * opens on a fresh state.
 */
#include "runtime/Session.h"

#include "load/ResourceManager.h"
#include "quick/LauncherParts.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"
#include "runtime/SceneFrame.h"
#include "socket/GameSocket.h"
#include "socket/LoginSocket.h"
#include "utils/Log.h"

// A login begins with proxies of its own, and without what the last one's screens left: dialogs, effects, pictures.
static void startAnew() {
  the<ResourceManager>().disposeBxa();
  the<ResourceManager>().disposeDynamic();
  for (const auto& layer : {layers().layerTip, layers().layerEffect}) layer->removeAll(true);
  the<PackCache>().dispose();
  // A proxy that lives for one login is removed here, so the check below finds none and registers
  // a new one. The others are registered only when they are missing.
  for (const Feature& feature : features()) {
    if (feature.life == Feature::fromOpening) continue;
    std::string module = ModuleName::of(feature.stem);
    if (feature.life == Feature::eachLogin) Module::RemoveProxy(module);
    if (!Module::GetProxy(module)) Module::RegisterProxy(module);
  }
}

void showLoadUIBG() {
  Quick::logs("===showLoadUIBG===");
  the<GameSocket>().close();
  the<LoginSocket>().disconnect();
  hideScene();
  Module::CloseAllModules();
  Module::CloseModule("ShareSceneModule", true);
  startAnew();
  removeLoadUIBG();
  Module::OpenModule("LoginModule");
}

void removeLoadUIBG() {
  Module::EnabledRoot();
  auto& parts = the<LauncherParts>();
  // The pointers are cleared after the disposal, so a second call finds nothing to do.
  for (auto* part : {&parts.loadUI, &parts.barUI}) {
    if (*part) (*part)->dispose();
    *part = nullptr;
  }
}
