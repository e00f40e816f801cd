/*
 * Turns requests by module name into calls on the module manager and the facade, and holds three
 * touch locks. Opening, closing and going back pass to `ModuleManager`; proxies and mediators are
 * looked up in the `Facade` under names derived from the module's stem, so what is registered
 * there decides the answers. The locks are independent: ending the reasons of one leaves the other
 * two as they are.
 */
#include "runtime/Module.h"

#include "display/Engine.h"
#include "runtime/ModuleManager.h"

namespace {
struct InputLocks {
  InputLock ui{[](bool touchable) {
    Layers& all = layers();
    // `layerTip`, `layerEffect` and `layerLoading` are left out, so this lock by itself doesn't
    // touch dialogs.
    for (const auto& layer :
         {all.layerBG, all.layerScene, all.layerMatchUI, all.layerUI, all.layerUIOver, all.layerMenu, all.layerSystem})
      layer->touchable = touchable;
  }};
  InputLock root{[](bool touchable) { layers().layerRoot->touchable = touchable; }};
  InputLock stage{[](bool touchable) { Engine::current().stage->touchable = touchable; }};
};

void turn(InputLock& lock, bool on, Scope& owner) {
  if (on)
    lock.on();
  else
    lock.off(owner);
}
}  // namespace

namespace Module {

void OpenModule(ModuleName moduleName, OpenBody body, ModuleName fromModule) {
  // Overwrites a `fromModule` that the body brought along; where it is empty, the manager may fill
  // in the way back.
  body.fromModule = fromModule.text();
  the<ModuleManager>().open(moduleName, make<OpenBody>(std::move(body)));
}

void CloseModule(ModuleName moduleName, bool removeProxy) { the<ModuleManager>().close(moduleName, removeProxy); }

void OpenOrClose(ModuleName moduleName, OpenBody body) {
  if (IsOpenModule(moduleName))
    CloseModule(moduleName);
  else
    OpenModule(moduleName, std::move(body));
}

bool IsOpenModule(ModuleName moduleName) {
  // A module whose pack is still loading has no mediator yet, and a hidden one counts as not open,
  // so `OpenOrClose` asks to open both.
  auto mediator = GetMediator(moduleName);
  return mediator && !mediator->isHide();
}

void CloseAllModules(const std::vector<ModuleName>& excepts) { the<ModuleManager>().closeAll(excepts); }
void HideAllModules(const std::vector<ModuleName>& excepts) { the<ModuleManager>().hideAll(excepts); }

void BackTopModule() {
  if (auto top = the<ModuleManager>().top()) top->back();
}

bool IsOpening() { return the<ModuleManager>().isOpening(); }

void RegisterProxy(ModuleName moduleName) {
  // A name without a feature registers nothing.
  if (const Feature* feature = findFeature(moduleName)) the<Facade>().add(feature->createProxy(*feature));
}

void RemoveProxy(ModuleName moduleName) { the<Facade>().remove(moduleName.proxy()); }

Ref<BaseProxy> GetProxy(ModuleName moduleName) {
  return std::dynamic_pointer_cast<BaseProxy>(the<Facade>().find(moduleName.proxy()));
}

Ref<BaseMediator> GetMediator(ModuleName moduleName) {
  return std::dynamic_pointer_cast<BaseMediator>(the<Facade>().find(moduleName.mediator()));
}

Ref<BaseView> GetView(ModuleName moduleName) {
  auto mediator = GetMediator(moduleName);
  return mediator ? mediator->view() : nullptr;
}

void EnabledUI(bool on, Scope& owner) { turn(the<InputLocks>().ui, on, owner); }
void EnabledRoot(bool on, Scope& owner) { turn(the<InputLocks>().root, on, owner); }
void EnabledStage(bool on, Scope& owner) { turn(the<InputLocks>().stage, on, owner); }
void EnabledUI() { the<InputLocks>().ui.on(); }
void EnabledRoot() { the<InputLocks>().root.on(); }
void EnabledStage() { the<InputLocks>().stage.on(); }
void EnabledRootFalseWithTime(double ms) { the<InputLocks>().root.offFor(ms); }

}  // namespace Module
