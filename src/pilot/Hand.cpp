/*
 * Acts as a user would: it sends touches and keys to the engine and lets frames pass, so that the
 * client can respond. A tap goes through reach, press and lift, and each press begins a new step
 * in the journal.
 */
#include "pilot/Hand.h"

#include "device/Window.h"
#include "layout/Button.h"
#include "pilot/Arguments.h"
#include "pilot/find.h"

namespace {
bool isDisabled(const Ref<Node>& node) {
  auto button = std::dynamic_pointer_cast<Button>(node);
  return button && !button->enabled();
}
}  // namespace

Point Hand::reach(const std::string& name) {
  Ref<Node> node;
  // The condition also stores the node, so that the code after the wait can use the last one
  // found.
  auto reached = [&] { return (node = find::byName(name)) && !isDisabled(node) && find::reachable(*node); };
  if (world_.until(reached)) return find::middle(*node);
  // The wait has run out; the causes are told apart from the most specific to the one that
  // remains.
  if (isDisabled(find::seen(name))) fail("'{}' is disabled", name);
  if (auto hit = find::at(find::middle(*node))) fail("'{}' covers '{}'", find::describe(*hit), name);
  fail("no touch reaches '{}': the screen is locked", name);
}

void Hand::tap(const std::string& name) {
  Point at = reach(name);
  touch(at, at, 0);
}

void Hand::type(const std::string& name, const std::string& text) {
  tap(name);
  Engine& engine = world_.client().engine;
  // Backspace removes what stands before the cursor, so the cursor goes to the end first. The
  // typing belongs to the step that the tap began.
  engine.key(Key::end);
  for (size_t left = find::text(find::seen(name)).size(); left > 0; left--) engine.key(Key::backspace);
  engine.type(text);
  world_.frame();
}

void Hand::touch(Point from, Point to, double ms) {
  press(from, to, ms);
  lift();
}

void Hand::press(Point from, Point to, double ms) {
  // Before the touch, so that whatever it causes counts as part of the step.
  world_.journal().beginStep();
  Engine& engine = world_.client().engine;
  engine.touch(0, TouchPhase::began, from);
  world_.frame();
  double start = now();
  // With ms = 0 the loop is skipped, and nothing is divided by zero.
  while (now() - start < ms) {
    double share = std::min(1.0, (now() - start) / ms);
    if (from != to) engine.touch(0, TouchPhase::moved, from + (to - from) * share);
    world_.frame();
  }
  // Within the loop the share stays below 1: with frames of 20 ms and ms = 100 it ends at 0.8.
  // This move covers the rest.
  if (from != to) engine.touch(0, TouchPhase::moved, to);
  finger_ = to;
}

void Hand::lift(bool cancelled) {
  world_.client().engine.touch(0, TouchPhase::ended, finger_, cancelled);
  world_.frame();
  world_.frame();
}
