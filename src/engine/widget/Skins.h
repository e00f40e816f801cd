#pragma once
#include "Container.h"

// The looks of one part of a widget, of which the one that suits its state is shown. A state without a look of its own
// takes the nearest one that is there.
class Skins : public Container {
 public:
  enum State { up, down, disabled, selected, selectedDown, selectedDisabled };

  void set(State state, Ref<Node> look);  // null takes it away; the old one is disposed
  Ref<Node> get(State state) const { return looks_[state]; }
  Ref<Node> show(State state) const;  // answers what shows now, null when there is nothing at all

  static State stateOf(bool isSelected, bool pressed, bool isEnabled);

 private:
  std::array<Ref<Node>, 6> looks_;
};
