#pragma once
#include <array>

#include "display/Container.h"

// The looks of one part of a widget, of which it shows the one that suits its state. A state without a look of its own
// takes the nearest one that there is.
class Skins : public Container {
 public:
  enum State { up, down, disabled, selected, selectedDown, selectedDisabled };
  static State stateOf(bool isSelected, bool pressed, bool isEnabled);

  void set(State state, Ref<Node> look);  // the old one is disposed; null is none
  const Ref<Node>& get(State state) const { return looks_[state]; }
  Node* show(State state);  // null when it has no looks at all

  void dispose() override;

 private:
  std::array<Ref<Node>, 6> looks_;
};
