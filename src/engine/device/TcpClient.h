#pragma once
#include <span>
#include <string_view>

#include "base/Value.h"

// One connection. It calls back from the loop's turn, never inside a call, and not at all once it is closed; a callback
// may close it, connect it anew or destroy it.
class TcpClient {
 public:
  TcpClient() = default;
  ~TcpClient() { close(); }
  TcpClient(const TcpClient&) = delete;

  std::function<void()> onConnect;
  std::function<void()> onData;                           // more bytes lie in `received`
  std::function<void()> onClose;                          // by the other side
  std::function<void(const std::string& error)> onError;  // no connection could be made, or it broke
  bool breakIsError = false;                              // otherwise a connection that breaks counts as closed

  Bytes received;  // the reader takes from its front what it has handled

  void connect(const std::string& host, int port);  // throws at once for what is no host name or no port
  bool connected() const;
  void write(std::span<const uint8_t> bytes);  // throws when not connected
  void write(std::string_view text);
  void close();  // what has been written still goes out

 private:
  friend class TcpServer;
  struct Link;
  Ref<Link> link_;
};
