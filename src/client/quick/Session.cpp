/*
 * Ends one login and prepares the next, and frees memory between large screens. showLoadUIBG
 * closes both connections and then the modules; startAnew clears what is left, forgets the account
 * and registers proxies again; last comes the login, through the store or as a module. The account
 * is forgotten before the new proxies are registered, so they don't start on the old one's data.
 */
#include "quick/Session.h"

#include "device/Device.h"
#include "display/Tweens.h"
#include "load/ResourceManager.h"
#include "model/AccountData.h"
#include "model/CurrentMatch.h"
#include "model/Dynamic.h"
#include "model/News.h"
#include "model/Sweeps.h"
#include "quick/LauncherParts.h"
#include "quick/StoreLoginScreen.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"
#include "runtime/SceneFrame.h"
#include "sdk/Stores.h"
#include "socket/GameSocket.h"
#include "socket/LoginSocket.h"
#include "utils/Log.h"

void clearMemoryNormal(const std::vector<ModuleName>& keeps) {
  the<ResourceManager>().disposeDynamic();
  layers().layerEffect->removeAll(true);
  the<PackCache>().disposeALLNotNames(keeps);
  Quick::logs("...清理缓存资源1: 剩余缓存UI：" + std::to_string(the<PackCache>().size()));
}

void clearMemoryNotUI(int numUi) {
  the<ResourceManager>().disposeDynamic();
  // Zero still goes to the cache; only a negative count skips it.
  if (numUi >= 0) the<PackCache>().dispose(numUi);
  Quick::logs("...清理缓存资源2: 剩余缓存UI：" + std::to_string(the<PackCache>().size()));
  device::giveBackFreeMemory();
}

void forgetAccount() {
  resetAccount();
  the<CurrentMatch>() = {};
  the<News>() = {};
  the<Sweeps>() = {};
  the<Dynamic>().result = 0;
  the<Dynamic>().isLogin = false;
}

// A login begins with proxies of its own, and without what the last one's screens left: dialogs, effects, pictures.
static void startAnew() {
  the<ResourceManager>().disposeBxa();
  for (const auto& layer : {layers().layerTip, layers().layerTop, layers().layerOutSideTip}) layer->removeAll(true);
  clearMemoryNormal();
  for (const Feature* feature : features())
    if (feature->life != Feature::wholeRun) Module::RemoveProxy(feature->name());
  forgetAccount();  // not later: the server may send the next account's data before it says whose it is
  // Features of the whole run kept their proxies above, so the GetProxy test saves them from being
  // registered twice; those that live from the opening get none here.
  for (const Feature* feature : features())
    if (feature->life != Feature::fromOpening && !Module::GetProxy(feature->name()))
      Module::RegisterProxy(feature->name());
}

void showLoadUIBG() {
  Quick::logs("===showLoadUIBG===");
  the<Dynamic>().isLogin = false;  // screens that save as they close have no connection any more
  the<GameSocket>().close();
  the<LoginSocket>().disconnect();
  hideScene();
  the<ModuleManager>().stopOpening();
  Module::CloseAllModules();
  Module::CloseModule("ShareSceneModule", true);
  Module::CloseModule("ChatModule");
  startAnew();
  Module::EnabledRoot();
  const LauncherParts& launcher = the<LauncherParts>();
  // loadUI is null once removeLoadUIBG has run, so the store isn't told while the loading screen
  // is still up.
  if (launcher.reloadLoadingUI && !launcher.loadUI) the<Stores>().loggedOut();
  if (launcher.reloadLoadingUI && the<Stores>().logsInByStore())
    the<StoreLoginScreen>().show();
  else
    Module::OpenModule("LoginModule");
}

void logOut() {
  ISDK* bridge = the<Stores>().bridge();
  bridge ? bridge->logout() : showLoadUIBG();
}

void removeLoadUIBG() {
  Module::EnabledRoot();
  auto& parts = the<LauncherParts>();
  parts.barUI = nullptr;
  // The member is emptied before the fade, so a second call returns at the next line, and
  // showLoadUIBG already counts the screen as gone.
  auto loading = std::exchange(parts.loadUI, nullptr);
  if (!loading) return;
  loading->touchable = false;
  tween(loading->scope(), *loading, 0.4).to(&Node::alpha, 0).onEnd([loading = loading.get()] { loading->dispose(); });
}
