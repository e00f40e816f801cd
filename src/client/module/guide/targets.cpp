/*
 * Finds the screen and the target that a tutorial row names, and holds the step back until both
 * are ready. screenOf() comes first and gives null while the screen is closed, moving or covered;
 * targetOf() then looks inside that screen. Both read the live display tree and remember nothing,
 * so they can be asked again until the answer is ready.
 */
#include "module/guide/targets.h"

#include "quick/ShowAlertMessage.h"
#include "runtime/Module.h"

namespace guide {
namespace {
// Behind a single dialog that is marked as an alert the tutorial goes on.
bool isCovered(const Node& view) {
  const auto& dialogs = layers().layerTip->children();
  if (ShowAlertMessage::current() || view.parent()->children().back().get() != &view) return true;
  // A view that is itself in the tip layer isn't covered by that layer's dialogs; being the last
  // child was enough.
  if (dialogs.empty() || view.parent() == layers().layerTip.get()) return false;
  return dialogs.size() > 1 || dialogs[0]->data.toText() != "Alert";
}
}  // namespace

// Without a "_" rfind gives npos, and npos + 1 is 0, so the whole text comes back.
std::string lastPart(const std::string& text) { return text.substr(text.rfind('_') + 1); }

bool isShown(Node& node) {
  for (Node* part = &node; part; part = part->parent())
    if (!part->visible) return false;
  return node.stage();
}

// A lifted target gets its touches whatever its parents say.
bool canBeDone(const GuideCfgVO& row, Node& target) {
  if (!row.enforce || row.autoSeconds()) return true;
  auto button = dynamic_cast<Button*>(&target);
  return target.touchable && (!button || button->enabled());
}

Ref<Node> screenOf(const GuideCfgVO& row) {
  if (row.ui == "ShowAlertMessage") {
    auto message = ShowAlertMessage::current();
    return message && !message->animation ? message->ui() : nullptr;
  }
  if (row.ui.starts_with("ALERT")) {
    std::string name = row.ui.substr(row.ui.find('_') + 1);
    return Container::search(layers().layerTip,
                             [&](Node& node) { return node.name == name || node.exportName == name; });
  }
  auto view = Module::GetView(row.module());
  bool open = view && isShown(*view) && !view->mIsTweening && view->alpha == 1 && !Module::IsOpening();
  return open && !isCovered(*view) ? view : nullptr;
}

GuideAnswer targetOf(const GuideCfgVO& row, const Ref<Node>& screen) {
  auto view = std::dynamic_pointer_cast<BaseView>(screen);
  GuideAnswer answer =
      view && row.target.starts_with("FUNCTION")
          ? view->callGuide(lastPart(row.target))
          : Container::search(screen, [&](Node& node) { return node.name == row.target && isShown(node); });
  std::erase(answer.targets, nullptr);
  // From here on the first target alone decides; the others go along unchecked.
  if (!answer.ready || answer.targets.empty()) return answer;
  Node& target = *answer.targets[0];
  // This comes before canBeDone(), so a disabled button holds up even a step that isn't forced.
  // The screen is made touchable while the step waits.
  if (auto button = dynamic_cast<Button*>(&target); button && !button->enabled()) {
    screen->touchable = true;
    return false;
  }
  return isShown(target) && target.alpha == 1 && canBeDone(row, target) ? answer : false;
}

}  // namespace guide
