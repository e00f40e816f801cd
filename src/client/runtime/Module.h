#pragma once
#include "runtime/BaseMediator.h"
#include "runtime/BaseProxy.h"
#include "runtime/Layers.h"
#include "runtime/Screen.h"

// The front of the module runtime. A feature is a module: "RankModule" is made of `RankProxy`, `RankMediator` and a
// view. Features open and find one another by these names only.
namespace Module {

// Opening, closing and going back; the module manager carries them out.
void OpenModule(const std::string& moduleName, OpenBody body = {}, const std::string& fromModule = "");
void CloseModule(const std::string& moduleName, bool removeProxy = false);
void OpenOrClose(const std::string& moduleName, OpenBody body = {});
bool IsOpenModule(const std::string& moduleName);
void CloseAllModules(const std::vector<std::string>& excepts = {});
void HideAllModules(const std::vector<std::string>& excepts = {});
void CloseTopModule();
void BackTopModule();
bool IsOpening();  // from a request to open until the module's screen begins to show

// Each notification reaches, inside the call, every proxy and mediator that lists its name.
void SendNotification(const std::string& name, const Value& body = {});

void RegisterProxy(const std::string& moduleName);  // without a screen, so that it hears the server
void RemoveProxy(const std::string& moduleName);
Ref<BaseProxy> GetProxy(const std::string& moduleName);        // null when there is none
Ref<BaseMediator> GetMediator(const std::string& moduleName);  // null when there is none
Ref<BaseView> GetView(const std::string& moduleName);          // null when there is none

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
