/*
 * Each link knows its place in the list, so one leaves without a search: the last takes its place.
 */
#include "base/Scope.h"

void Scope::end() {
  ended_ = true;
  while (!links_.empty()) {
    Link& last = *links_.back();
    links_.pop_back();
    // Unlinked before the release, which may destroy the link.
    last.scope = nullptr;
    last.release();
  }
}

void Scope::add(Link& link) {
  link.scope = this;
  link.index = links_.size();
  links_.push_back(&link);
}

void Scope::remove(Link& link) {
  if (!link.scope) return;
  auto& links = link.scope->links_;
  links[link.index] = links.back();
  links[link.index]->index = link.index;
  links.pop_back();
  link.scope = nullptr;
}
