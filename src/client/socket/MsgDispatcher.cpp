/*
 * Keeps a list of handlers for each command, sorted by falling priority, and calls them with a
 * message's data. Dispatching runs over a copy, so handlers may add and remove listeners
 * meanwhile.
 */
#include "socket/MsgDispatcher.h"

#include "base/Slots.h"
#include "utils/Log.h"

bool MsgDispatcher::listens(int command, const Handler& handler) const {
  auto found = listeners_.find(command);
  return found != listeners_.end() && std::any_of(found->second.begin(), found->second.end(),
                                                  [&](const Listener& one) { return one.handler == handler; });
}

void MsgDispatcher::addMsgListener(int command, const Handler& handler, int priority) {
  if (listens(command, handler)) return;
  auto& list = listeners_[command];
  // Finds the first entry of lower priority, or the end. With 5, 0, 0 in the list, a new 3 goes
  // before the first 0 and a new 0 goes last.
  auto place = std::find_if(list.begin(), list.end(), [=](const Listener& one) { return one.priority < priority; });
  list.insert(place, {priority, handler});
}

void MsgDispatcher::removeMsgListener(int command, const Handler& handler) {
  auto found = listeners_.find(command);
  if (found == listeners_.end()) return;
  std::erase_if(found->second, [&](const Listener& one) { return one.handler == handler; });
  // No empty list stays behind, so `dispatchMsg` finds an entry only where somebody listens.
  if (found->second.empty()) listeners_.erase(found);
}

bool MsgDispatcher::dispatchMsg(int command, const Value& data) {
  auto found = listeners_.find(command);
  if (found == listeners_.end()) return false;
  auto snapshot = found->second;
  // Keeps shared objects alive until the loop is over, even if an earlier handler drops the last
  // other reference.
  std::vector<Ref<void>> held;
  for (const Listener& listener : snapshot) held.push_back(listener.handler.hold());
  for (size_t i = 0; i < snapshot.size(); i++) {
    const Handler& handler = snapshot[i].handler;
    if (!held[i] && !listens(command, handler)) continue;  // nobody shares its object, which may be gone
    the<Log>().write("收到服务器消息:" + std::to_string(command) + "回掉总数:" + std::to_string(snapshot.size()) +
                     " 回掉函数:" + std::string(handler.name()));
    handler(data);
  }
  return true;
}

bool MsgDispatcher::isHeard(int command) const {
  auto found = listeners_.find(command);
  return found != listeners_.end() && !found->second.empty();
}
