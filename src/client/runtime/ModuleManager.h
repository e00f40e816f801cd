#pragma once
#include <map>

#include "runtime/Feature.h"
#include "runtime/InputLock.h"
#include "runtime/PackCache.h"

// Carries out what `Module` is asked for: finds or makes the proxy, lets it ask the server, finds or loads the layout
// pack, makes the mediator, and keeps the stack of open modules.
class ModuleManager {
 public:
  bool isOpening = false;
  Scope scope;  // of the whole run

  void open(const std::string& moduleName, Ref<OpenBody> body);
  void close(const std::string& moduleName, bool removeProxy);
  void closeAll(const std::vector<std::string>& excepts);
  void hideAll(const std::vector<std::string>& excepts);
  void stopOpening();  // whatever is on its way to open never does
  Ref<BaseMediator> top() const { return stack_.empty() ? nullptr : stack_.back(); }

  // Told by the mediators and views themselves. Several may wait for the same screen to fade out: whoever then opens
  // and closes the others also closes those that were asked for before it.
  void startWaiting(BaseMediator& mediator) { waiting_.push_back(&mediator); }
  void stopWaiting(BaseMediator& mediator);
  void moduleOpened(BaseMediator& mediator);
  void moduleClosed(BaseMediator& mediator);
  void moduleToTop(BaseMediator& mediator);

 private:
  void load(const std::string& moduleName, Ref<OpenBody> body);
  void loaded(const std::string& moduleName, Ref<LayoutPack> pack, double startedAt);
  void abandon(const std::string& moduleName);
  void createMediator(const std::string& moduleName, Ref<OpenBody> body);

  std::vector<Ref<BaseMediator>> stack_;          // the last one is on top
  std::vector<BaseMediator*> waiting_;            // in the order in which they were asked for
  std::map<std::string, Ref<OpenBody>> pending_;  // modules whose pack is being loaded for an opening
};
