/*
 * Holds the actors by name, each with a scope for what it hears, and passes notifications on,
 * telling them apart by address. Taking an actor out destroys its scope, and the next send sweeps
 * out the dead listeners.
 */
#include "runtime/Facade.h"

#include "base/Errors.h"
#include "utils/Log.h"

void Facade::add(Ref<Actor> actor) {
  if (find(actor->name)) {
    Quick::logs("警告！ 尝试重复注册 " + actor->name);
    return;
  }
  // The interests are entered before onRegister, so the actor already hears what is sent from
  // there. The scope lives on the heap, so the reference holds when the vector grows.
  Scope& hearing = *entries_.emplace_back(Entry{actor, std::make_unique<Scope>()}).hearing;
  for (const NotificationInterest& interest : actor->listNotificationInterests())
    listeners_.push_back(
        {interest.notification, {hearing, [actor, call = interest.call](const void* body) { call(body); }}});
  actor->onRegister();
}

void Facade::remove(const std::string& name) {
  auto found = std::find_if(entries_.begin(), entries_.end(), [&](const Entry& e) { return e.actor->name == name; });
  if (found == entries_.end()) return;
  Ref<Actor> actor = found->actor;
  // The name is free again before onRemove runs.
  entries_.erase(found);
  actor->onRemove();
}

void Facade::removeAll() {
  while (!entries_.empty()) remove(std::string(entries_.back().actor->name));
}

Ref<Actor> Facade::find(const std::string& name) const {
  for (const Entry& entry : entries_)
    if (entry.actor->name == name) return entry.actor;
  return nullptr;
}

void Facade::listen(Scope& scope, NotificationInterest interest) {
  listeners_.push_back({interest.notification, {scope, std::move(interest.call)}});
}

void Facade::send(const void* notification, const void* body) {
  std::erase_if(listeners_, [](const Listener& listener) { return !listener.call; });
  // Collected first, because a listener may add others and so move the vector.
  std::vector<Callback<const void*>> calls;
  for (const Listener& listener : listeners_)
    if (listener.notification == notification) calls.push_back(listener.call);
  for (const auto& call : calls) guarded("notification", [&] { call(body); });
}
