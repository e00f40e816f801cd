#pragma once
#include <cstddef>

#include "base/Ref.h"

// One end of a connection whose other end may lie in this process too, as in a test with its stand-in server. What one
// of the two has sent and the other hasn't taken yet is work under way. With a peer elsewhere nothing is counted.
class LoopbackEnd {
 public:
  LoopbackEnd() = default;
  ~LoopbackEnd() { close(); }
  LoopbackEnd(const LoopbackEnd&) = delete;

  void connect(int clientPort);  // to a server of this process, before the connection is made
  void accept(int clientPort);

  void sent(size_t bytes);
  void taken(size_t bytes);
  void close();

 private:
  struct Wire;
  Ref<Wire> wire_;
  int side_ = 0;
};
