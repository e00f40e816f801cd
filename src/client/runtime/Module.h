#pragma once
#include "runtime/BaseMediator.h"
#include "runtime/BaseProxy.h"
#include "runtime/Layers.h"
#include "runtime/Screen.h"

// The front of the module runtime. A feature is a module: "RankModule" is made of `RankProxy`, `RankMediator` and a
// view. Features open and find one another by these names only.
namespace Module {

// Opening, closing and going back; the module manager carries them out.
void OpenModule(ModuleName moduleName, OpenBody body = {}, ModuleName fromModule = {});
void CloseModule(ModuleName moduleName, bool removeProxy = false);
void OpenOrClose(ModuleName moduleName, OpenBody body = {});
bool IsOpenModule(ModuleName moduleName);
void CloseAllModules(const std::vector<ModuleName>& excepts = {});
void HideAllModules(const std::vector<ModuleName>& excepts = {});
void BackTopModule();
bool IsOpening();  // any module's pack still loads for its opening

// Each notification reaches all its listeners inside the call: proxies and mediators list what they hear, views say it
// with `hear`, and anything else with `Listen`.
inline void SendNotification(const Notification<>& notification) { the<Facade>().send(&notification, nullptr); }
template <class Body>
void SendNotification(const Notification<Body>& notification, const std::type_identity_t<Body>& body) {
  the<Facade>().send(&notification, &body);
}
inline void Listen(Scope& scope, NotificationInterest interest) { the<Facade>().listen(scope, std::move(interest)); }
inline constexpr Notification<BaseMediator> OPENED{"ModuleManager_Module_Opened"};

void RegisterProxy(ModuleName moduleName);  // without a screen, so that it hears the server
void RemoveProxy(ModuleName moduleName);
Ref<BaseProxy> GetProxy(ModuleName moduleName);        // null when there is none
Ref<BaseMediator> GetMediator(ModuleName moduleName);  // null when there is none
Ref<BaseView> GetView(ModuleName moduleName);          // null when there is none

// Touches on the layers of the screens, on everything below the root, on the whole stage. Whoever switches them off
// says for whom: they come back at the latest when he goes.
void EnabledUI(bool on, Scope& owner);
void EnabledRoot(bool on, Scope& owner);
void EnabledStage(bool on, Scope& owner);
void EnabledUI();  // on
void EnabledRoot();
void EnabledStage();
void EnabledRootFalseWithTime(double ms);

}  // namespace Module
