// What must be so now. A step is the user's last action.
#include "codec/Json.h"
#include "pilot/Commands.h"
#include "pilot/find.h"
#include "runtime/Layers.h"

namespace {
// Kept in the<Matched>(), so the position carries over from one line of the scene to the next.
struct Matched {
  size_t requests = 0;  // `expect sent` goes on behind its last match
};

// Whether everything that `wanted` names is in `value`.
bool holds(const Value& value, const Value& wanted) {
  // A flag may stand for a number: a wanted 1 is met by true as well.
  if (wanted.isNumber()) return (value.isNumber() || value.is<bool>()) && value.toDouble() == wanted.toDouble();
  if (auto list = wanted.get<Ref<List>>()) {
    // Lists have to agree in length and order: [1, 2] isn't held by [1, 2, 3].
    if (!value.is<Ref<List>>() || value.size() != (*list)->size()) return false;
    for (size_t i = 0; i < value.size(); i++)
      if (!holds(value[i], (**list)[i])) return false;
    return true;
  }
  if (auto map = wanted.get<Ref<Map>>()) {
    // Members that aren't named are ignored: {"id": 5} is held by {"id": 5, "num": 2}.
    for (const auto& [name, member] : (*map)->members)
      if (!holds(value.member(name), member)) return false;
    // The kind still counts when nothing is named; otherwise {} would be held by a number or a
    // text too.
    return value.is<Ref<Map>>() || value.is<Ref<Record>>();
  }
  return value == wanted;
}

void expectSent(Scene& scene, Arguments& arguments) {
  const auto& sent = scene.world().standIn().sent;
  int command = arguments.integer();
  // Has to be asked before json() takes the argument.
  bool anyData = arguments.empty();
  Value wanted = arguments.json();
  std::string others;
  // Requests that are passed over can't be expected any more. After 10, 20 and 30 were sent,
  // expecting 20 moves the position to 2, and expecting 10 then fails.
  for (size_t i = the<Matched>().requests; i < sent.size(); i++) {
    if (sent[i].command == command && (anyData || holds(sent[i].data, wanted))) {
      the<Matched>().requests = i + 1;
      return;
    }
    // Gathered for the message, which thus shows only what came after the last match.
    others += fmt::format("\n  {} {}", sent[i].command, json::write(sent[i].data));
  }
  fail("{} {} wasn't sent, but{}", command, anyData ? "" : json::write(wanted), others.empty() ? " nothing" : others);
}

void expectUnsent(Scene& scene, Arguments& arguments) {
  int command = arguments.integer();
  // Looks at the requests of this step alone, and doesn't move the position of "expect sent".
  for (const StandIn::Sent& sent : scene.world().journal().sentInStep())
    if (sent.command == command) fail("{} was sent with {}", command, json::write(sent.data));
}

// With 0 seconds the node is looked for once and no time passes. The name is also noted, so that a
// misspelt one fails at the end of the scene.
void expectNot(Scene& scene, Arguments& arguments) { scene.waitUntilGone(arguments.word(), 0); }

void expectText(Scene&, Arguments& arguments) {
  // The parts of a declaration are evaluated from left to right, so the name is taken before the
  // rest of the line.
  std::string name = arguments.word(), wanted = arguments.rest(), text = find::text(find::seen(name));
  if (text != wanted) fail("'{}' says '{}', not '{}'", name, text, wanted);
}

void expectApart(Scene&, Arguments& arguments) {
  std::string name = arguments.word();
  // Both areas are measured in the coordinates of layerRoot, which makes nodes with different
  // parents comparable.
  auto area = [](const std::string& path) { return find::seen(path)->boundsIn(*layers().layerRoot); };
  while (!arguments.empty()) {
    std::string other = arguments.word();
    Rect common = area(name).common(area(other));
    // Shared edges are allowed: 0 to 100 and 100 to 150 have a common width of 0.
    if (common.width > 0 && common.height > 0) fail("'{}' and '{}' overlap", name, other);
  }
}

void expectInLog(Scene& scene, Arguments& arguments, bool wanted) {
  if (arguments.empty()) fail("the text is missing");
  std::string text = arguments.rest();
  // The same search serves both commands; only the answer that counts as failure differs.
  if (scene.world().journal().expectInStep(text) != wanted)
    fail("the log has {} line with '{}'", wanted ? "no" : "a", text);
}

const Commands expectCommands{
    {"expect sent", "COMMAND [JSON]: after the last one that was expected", expectSent},
    {"expect unsent", "COMMAND: in this step", expectUnsent},
    {"expect see", "NAME", [](Scene&, Arguments& arguments) { find::seen(arguments.rest()); }},
    {"expect not", "NAME: one that a layout has, or a node at some time of the scene", expectNot},
    {"expect text", "NAME TEXT", expectText},
    {"expect apart", "NAME OTHER…: it overlaps none of them", expectApart},
    {"expect log", "TEXT: in this step; an error with it doesn't fail the scene",
     [](Scene& scene, Arguments& arguments) { expectInLog(scene, arguments, true); }},
    {"expect nolog", "TEXT", [](Scene& scene, Arguments& arguments) { expectInLog(scene, arguments, false); }},
};
}  // namespace
