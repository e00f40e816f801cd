#pragma once
#include <map>

#include "runtime/Feature.h"
#include "runtime/InputLock.h"
#include "runtime/PackCache.h"
#include "runtime/SceneFrame.h"

// Carries out what `Module` is asked for: finds or makes the proxy, lets it ask the server, finds or loads the layout
// pack, makes the mediator, and keeps the stack of open modules.
class ModuleManager {
 public:
  static constexpr Notification<ModuleName> NOT_OPENED{"NOT_OPENED"};  // its pack is missing, or its view has thrown

  Scope scope;                      // of the whole run
  std::weak_ptr<SceneFrame> frame;  // around all screens, while somebody is logged in
  std::function<void()> onFailure;  // a screen couldn't open: tells the user

  void open(ModuleName moduleName, Ref<OpenBody> body);
  void close(ModuleName moduleName, bool removeProxy);
  bool cancel(ModuleName moduleName);  // closes it, or keeps it from opening: then true
  void closeAll(const std::vector<ModuleName>& excepts);
  void hideAll(const std::vector<ModuleName>& excepts);
  void stopOpening();  // whatever is on its way to open never does
  bool isOpening() const { return !pending_.empty(); }
  Ref<BaseMediator> top() const { return stack_.empty() ? nullptr : stack_.back(); }

  // Told by the mediators and views themselves. Several may wait for the same screen to fade out: whoever then opens
  // and closes the others also closes those that were asked for before it.
  void startWaiting(BaseMediator& mediator) { waiting_.push_back(&mediator); }
  void stopWaiting(BaseMediator& mediator);
  void moduleOpened(BaseMediator& mediator);
  void moduleClosed(BaseMediator& mediator);
  void moduleToTop(BaseMediator& mediator);

 private:
  void load(ModuleName moduleName, Ref<OpenBody> body);
  void loaded(ModuleName moduleName, Ref<LayoutPack> pack, double startedAt);
  void abandon(ModuleName moduleName);
  void createMediator(ModuleName moduleName, Ref<OpenBody> body);

  std::vector<Ref<BaseMediator>> stack_;         // the last one is on top
  std::vector<BaseMediator*> waiting_;           // in the order in which they were asked for
  std::map<ModuleName, Ref<OpenBody>> pending_;  // modules whose pack is being loaded for an opening
};
