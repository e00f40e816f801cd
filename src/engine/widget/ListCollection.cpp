/*
 * Changes the sequence through the subclass's `insert`, `replace` and `erase`, and tells the
 * listeners only afterwards, so that they find the new state.
 */
#include "widget/ListCollection.h"

void ListCollection::addItemAt(const Value& item, int index) {
  // An index past the end appends, a negative one inserts at the front, and listeners hear the
  // corrected index.
  index = std::clamp(index, 0, length());
  insert(index, item);
  tell(Change::added, index);
}

void ListCollection::setItemAt(const Value& item, int index) {
  if (index < 0 || index >= length()) return;
  replace(index, item);
  tell(Change::updated, index);
}

void ListCollection::removeItemAt(int index) {
  if (index < 0 || index >= length()) return;
  erase(index);
  tell(Change::removed, index);
}

// The index is passed on unchecked; listeners must expect one out of range.
void ListCollection::updateItemAt(int index) { tell(Change::updated, index); }
void ListCollection::updateAllItem() { tell(Change::all, 0); }

int ListCollection::getItemIndex(const Value& item) const {
  for (int i = 0; i < length(); i++)
    if (getItemAt(i) == item) return i;
  return -1;
}

void ListCollection::onChange(Scope& scope, std::function<void(Change, int)> call) {
  std::erase_if(listeners_, [](const auto& old) { return !old; });
  listeners_.emplace_back(scope, std::move(call));
}

void ListCollection::tell(Change change, int index) {
  // A copy, because a listener may register another during the loop.
  auto listeners = listeners_;
  for (const auto& listener : listeners) listener(change, index);
}
