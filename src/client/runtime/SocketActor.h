#pragma once
#include "base/Slots.h"
#include "runtime/Facade.h"
#include "socket/GameSocket.h"

// An actor that also hears the game server, from its registration to its removal.
class SocketActor : public Actor {
 public:
  using Actor::Actor;
  virtual std::vector<SocketInterest> listSocketInterests() { return {}; }

  void onRegister() override;
  void onRemove() override;

  void sendData(int command, const Value& data = {}) { the<GameSocket>().sendData(command, data); }
  // False when an earlier request is still unanswered: this one has not gone out.
  bool sendDataWithSequence(int command, const Value& data = {}) {
    return the<GameSocket>().sendDataWithSequence(command, data);
  }
  // For what the user waits for: the screens are locked until the answer comes, whatever it is. False when it was
  // dropped; see `GameSocket::request`.
  bool request(int command, const Value& data = {}) { return the<GameSocket>().request(command, data, name); }
  // For what a screen shows as it opens; see `GameSocket::fetch`.
  void fetch(int command, const Value& data = {}) { the<GameSocket>().fetch(command, data, name); }

 protected:
  // For an answer that says nothing: what it has changed comes by itself.
  Handler noted() { return handler<&SocketActor::onNoted>(this); }

 private:
  void onNoted() {}

  std::vector<SocketInterest> bound_;
};
