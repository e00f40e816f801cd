#include "quick/Session.h"

#include "display/Tweens.h"
#include "load/ResourceManager.h"
#include "quick/LauncherParts.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"
#include "runtime/SceneFrame.h"
#include "socket/GameSocket.h"
#include "socket/LoginSocket.h"
#include "utils/Log.h"

void clearMemoryNormal(const std::vector<ModuleName>& keeps) {
  the<ResourceManager>().disposeDynamic();
  layers().layerEffect->removeAll(true);
  the<PackCache>().disposeALLNotNames(keeps);
  Quick::logs("...清理缓存资源1: 剩余缓存UI：" + std::to_string(the<PackCache>().size()));
}

// A login begins with proxies of its own, and without what the last one's screens left: dialogs, effects, pictures.
static void startAnew() {
  the<ResourceManager>().disposeBxa();
  layers().layerTip->removeAll(true);
  clearMemoryNormal();
  for (const Feature* feature : features()) {
    ModuleName module = feature->name();
    if (feature->life != Feature::wholeRun) Module::RemoveProxy(module);
    if (feature->life != Feature::fromOpening && !Module::GetProxy(module)) Module::RegisterProxy(module);
  }
}

void showLoadUIBG() {
  Quick::logs("===showLoadUIBG===");
  the<GameSocket>().close();
  the<LoginSocket>().disconnect();
  hideScene();
  the<ModuleManager>().stopOpening();
  Module::CloseAllModules();
  Module::CloseModule("ShareSceneModule", true);
  Module::CloseModule("ChatModule");
  startAnew();
  Module::EnabledRoot();
  Module::OpenModule("LoginModule");
}

void removeLoadUIBG() {
  auto& parts = the<LauncherParts>();
  parts.barUI = nullptr;
  auto loading = std::exchange(parts.loadUI, nullptr);
  if (!loading) return;
  tween(loading->scope(), *loading, 0.4).to(&Node::alpha, 0).onEnd([loading = loading.get()] { loading->dispose(); });
}
