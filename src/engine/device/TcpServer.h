#pragma once
#include "device/TcpClient.h"

// Listens on this machine only, for stand-ins of servers and for tests.
class TcpServer {
 public:
  explicit TcpServer(int port = 0);  // 0 takes any free one; throws when the port is taken
  ~TcpServer();
  TcpServer(const TcpServer&) = delete;

  int port() const;
  std::function<void(Ref<TcpClient>)> onAccept;  // whoever keeps the client keeps the connection
  std::function<bool()> refuses;                 // asked before each connection from this same program: true fails it

 private:
  struct Listener;
  Ref<Listener> listener_;
};
