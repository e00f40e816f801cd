#pragma once
#include <unordered_map>

#include "base/Events.h"
#include "base/Handler.h"

// Which command a member function hears.
struct SocketInterest {
  int command;
  Handler handler;
};

// Hands messages to whoever listens to their command: higher priorities first, then in the order in which they came.
// Features also dispatch data of their own, as if a server had sent it. Events about the connection go by name.
class MsgDispatcher : public EventSource {
 public:
  void addMsgListener(int command, const Handler& handler, int priority = 0);  // the same one again changes nothing
  void removeMsgListener(int command, const Handler& handler);

  bool isHeard(int command) const;
  // False when nobody listens. Everyone who listened at the start is called, though an earlier one may have unbound him
  // or let him go; those who come meanwhile hear the next message.
  bool dispatchMsg(int command, const Value& data);

 private:
  struct Listener {
    int priority;
    Handler handler;
  };
  bool listens(int command, const Handler& handler) const;

  std::unordered_map<int, std::vector<Listener>> listeners_;
};
