#include "runtime/Module.h"

#include "display/Engine.h"
#include "runtime/ModuleManager.h"

namespace {
struct InputLocks {
  InputLock ui{[](bool touchable) {
    Layers& all = layers();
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

void OpenModule(const std::string& moduleName, OpenBody body, const std::string& fromModule) {
  body.fromModule = fromModule;
  the<ModuleManager>().open(moduleName, make<OpenBody>(std::move(body)));
}

void CloseModule(const std::string& moduleName, bool removeProxy) {
  the<ModuleManager>().close(moduleName, removeProxy);
}

void OpenOrClose(const std::string& moduleName, OpenBody body) {
  if (IsOpenModule(moduleName))
    CloseModule(moduleName);
  else
    OpenModule(moduleName, std::move(body));
}

bool IsOpenModule(const std::string& moduleName) {
  auto mediator = GetMediator(moduleName);
  return mediator && !mediator->isHide();
}

void CloseAllModules(const std::vector<std::string>& excepts) { the<ModuleManager>().closeAll(excepts); }
void HideAllModules(const std::vector<std::string>& excepts) { the<ModuleManager>().hideAll(excepts); }

void CloseTopModule() {
  if (auto top = the<ModuleManager>().top()) top->closeMediator();
}

void BackTopModule() {
  if (auto top = the<ModuleManager>().top()) top->back();
}

bool IsOpening() { return the<ModuleManager>().isOpening; }

void SendNotification(const std::string& name, const Value& body) { the<Facade>().send(name, body); }

void RegisterProxy(const std::string& moduleName) {
  const Feature* feature = findFeature(moduleName);
  if (!feature) return;
  auto proxy = feature->createProxy ? feature->createProxy() : make<BaseProxy>(ModuleName::proxy(moduleName));
  the<Facade>().add(std::move(proxy));
}

void RemoveProxy(const std::string& moduleName) { the<Facade>().remove(ModuleName::proxy(moduleName)); }

Ref<BaseProxy> GetProxy(const std::string& moduleName) {
  return std::dynamic_pointer_cast<BaseProxy>(the<Facade>().find(ModuleName::proxy(moduleName)));
}

Ref<BaseMediator> GetMediator(const std::string& moduleName) {
  return std::dynamic_pointer_cast<BaseMediator>(the<Facade>().find(ModuleName::mediator(moduleName)));
}

Ref<BaseView> GetView(const std::string& moduleName) {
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
