// A screen's hooks, without the tutorial that asks them.
#include "pilot/Commands.h"
#include "pilot/find.h"
#include "runtime/Module.h"

namespace {
void askHook(Scene& scene, Arguments& arguments) {
  std::string module = arguments.word(), hook = arguments.word();
  GuideAnswer answer;
  // Asked anew in each frame, since the view may not exist yet. The answer of the last call stays
  // for the lines below.
  auto ready = [&] {
    auto view = Module::GetView(module);
    return view && (answer = view->callGuide(hook)).ready;
  };
  if (!scene.world().until(ready)) fail("{} of {} doesn't get ready", hook, module);
  // A hook may be ready without pointing at anything; then there is nothing to tap.
  if (answer.targets.empty()) return;
  Node& target = *answer.targets.front();
  // Being ready isn't enough: the target may still be covered or on its way.
  if (!scene.world().until([&] { return find::reachable(target); })) fail("no touch reaches the target of {}", hook);
  scene.hand().touch(find::middle(target), find::middle(target), 80);
}

const Commands hookCommands{{"hook", "MODULE HOOK: waits until it is ready, and taps what it points at", askHook}};
}  // namespace
