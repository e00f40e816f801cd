#include "runtime/Facade.h"

#include "utils/Log.h"

void Facade::add(Ref<Actor> actor) {
  if (find(actor->name)) {
    Quick::logs("警告！ 尝试重复注册 " + actor->name);
    return;
  }
  entries_.push_back({actor, actor->listNotificationInterests()});
  actor->onRegister();
}

void Facade::remove(const std::string& name) {
  auto found = std::find_if(entries_.begin(), entries_.end(), [&](const Entry& e) { return e.actor->name == name; });
  if (found == entries_.end()) return;
  Ref<Actor> actor = found->actor;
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

void Facade::send(const std::string& notification, const Value& body) {
  auto entries = entries_;
  for (const Entry& entry : entries)
    for (const NotificationInterest& interest : entry.interests)
      if (interest.name == notification && find(entry.actor->name) == entry.actor) interest.handler(body);
}
