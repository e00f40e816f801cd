#pragma once
#include <string>
#include <vector>

#include "base/Value.h"
#include "display/Geometry.h"

class Node;

enum class TouchPhase { began, moved, ended, stationary };

// One finger. It belongs to the object on which it began until it is lifted, wherever both go meanwhile.
struct Touch {
  int id = 0;
  TouchPhase phase = TouchPhase::began;
  Point stage, previous;  // in pixels of the stage
  Ref<Node> target;
  bool cancelled = false;  // it ended, but not by the user's will: this is no tap

  Point in(const Node& space) const;
};

// What a node tells its listeners, and those of everything above it when it bubbles.
class Event {
 public:
  static constexpr const char *touch = "touch", *triggered = "triggered", *change = "change",
                              *enterFrame = "enterFrame", *focusIn = "focusIn", *focusOut = "focusOut", *key = "key",
                              *typed = "typed", *composing = "composing";

  std::string type;
  Value data;
  Ref<Node> target;         // who sent it
  Node* current = nullptr;  // whose listener runs
  std::vector<Touch> touches;

  const Touch* touchOn(const Node& node) const;  // the first on the node or anything inside it, or null
  void stop() { stopped = true; }                // nobody further up hears it
  bool stopped = false;
};
