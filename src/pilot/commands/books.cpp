// The tactic books' screen has no commands of the server: its three answers are handed to it.
#include "module/tacticsUpgrade/TacticsUpgradeProxy.h"
#include "pilot/Commands.h"
#include "runtime/Module.h"

namespace {
void handToBooks(Scene& scene, Arguments& arguments) {
  // The cast gives null for a missing proxy as well as for one of another type.
  auto proxy = std::dynamic_pointer_cast<TacticsUpgradeProxy>(Module::GetProxy("TacticsUpgradeModule"));
  if (!proxy) fail("the tactic books' screen has no proxy");
  Value data = arguments.json();
  std::vector<int> ids;
  TacticsUpgradeProxy::Books offered;
  // The shapes are tried in this order and the first that fits is handed over: a single book's
  // record, then a list of whole numbers, then the books on offer.
  if (auto upgraded = data.record<RoleTacticsBookVO>())
    proxy->onUpgrade(upgraded);
  else if (Convert<decltype(ids)>::fromValue(data, ids))
    proxy->onAutoAdd(ids);
  else if (Convert<decltype(offered)>::fromValue(data, offered))
    proxy->onBooks(offered);
  else
    fail("that is none of the three answers");
  // One frame, so that the next line finds the screen after the answer.
  scene.world().frame();
}

const Commands bookCommands{
    {"books", "JSON: the books on offer, the ids of a choice, or the upgraded book", handToBooks}};
}  // namespace
