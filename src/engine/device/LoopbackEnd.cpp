#include "device/LoopbackEnd.h"

#include <map>

#include "base/EventLoop.h"

struct LoopbackEnd::Wire {
  int64_t unread[2] = {0, 0};  // by the client, by the server
  bool open[2] = {true, true};
  ~Wire() { EventLoop::addWork(-unread[0] - unread[1]); }

  void add(int side, int64_t count) {
    if (!open[side]) return;
    unread[side] += count;
    EventLoop::addWork(count);
  }
};

namespace {
template <class Wire>
std::map<int, std::weak_ptr<Wire>>& wires() {
  static auto& byClientPort = *new std::map<int, std::weak_ptr<Wire>>;  // outlives every socket
  return byClientPort;
}
}  // namespace

void LoopbackEnd::connect(int clientPort) {
  close();
  side_ = 0;
  wire_ = make<Wire>();
  wire_->add(1, 1);  // the connection itself, which the server has yet to take
  wires<Wire>()[clientPort] = wire_;
}

void LoopbackEnd::accept(int clientPort) {
  side_ = 1;
  auto found = wires<Wire>().find(clientPort);
  if (found == wires<Wire>().end()) return;
  wire_ = found->second.lock();
  wires<Wire>().erase(found);
  taken(1);
}

void LoopbackEnd::sent(size_t bytes) {
  if (wire_) wire_->add(1 - side_, bytes);
}

void LoopbackEnd::taken(size_t bytes) {
  if (wire_) wire_->add(side_, -static_cast<int64_t>(bytes));
}

void LoopbackEnd::close() {
  if (!wire_) return;
  wire_->add(side_, -wire_->unread[side_]);
  wire_->open[side_] = false;
  sent(1);  // the other end has yet to hear of it
  wire_ = nullptr;
}
