/*
 * Keeps a look for each state and makes at most one of them visible. stateOf turns three flags
 * into a state, where disabled outweighs pressed, and show falls back from that state to simpler
 * ones.
 */
#include "widget/Skins.h"

Skins::State Skins::stateOf(bool isSelected, bool pressed, bool isEnabled) {
  if (!isEnabled) return isSelected ? selectedDisabled : disabled;
  if (pressed) return isSelected ? selectedDown : down;
  return isSelected ? selected : up;
}

void Skins::set(State state, Ref<Node> look) {
  if (look == looks_[state]) return;
  Ref<Node> old = std::move(looks_[state]);
  looks_[state] = look;
  if (look) add(std::move(look));
  // One look may serve several states, so it is removed only once no state holds it.
  if (old && std::find(looks_.begin(), looks_.end(), old) == looks_.end()) old->removeFromParent(true);
}

Node* Skins::show(State state) {
  // The search runs towards up and never away from it: a lone look for down is hidden in state up,
  // and show returns null.
  static constexpr State nearest[][3] = {{up, up, up},
                                         {down, up, up},
                                         {disabled, up, up},
                                         {selected, up, up},
                                         {selectedDown, selected, up},
                                         {selectedDisabled, selected, up}};
  Node* shown = nullptr;
  for (State next : nearest[state])
    if (!shown) shown = looks_[next].get();
  for (const Ref<Node>& look : looks_)
    if (look) look->visible = look.get() == shown;
  return shown;
}

void Skins::dispose() {
  Container::dispose();
  looks_ = {};
}
