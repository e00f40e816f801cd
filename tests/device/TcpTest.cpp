/*
 * Runs TcpClient and TcpServer against each other over the loopback interface, with raw sockets
 * where a peer must misbehave. The fixture's server stores the accepted end in peer, and listen()
 * turns a client's callbacks into log entries, so a test can compare the order of events.
 * Connecting and writing return before their work is done; settle() or turnUntil() turns the loop
 * until the results are there. Name look-ups go through a replacement of getaddrinfo that can
 * stall or return two addresses.
 */
#include <arpa/inet.h>
#include <dlfcn.h>
#include <netdb.h>
#include <sys/socket.h>

#include <atomic>

#include "device/DeviceTest.h"
#include "device/TcpServer.h"

using testing::ElementsAre;

namespace {
// Atomic because the look-ups block away from the test's own thread, which meanwhile goes on
// turning the loop.
std::atomic<int> slowLookUps = 0;
std::atomic<bool> timedOut = false;
}  // namespace

// Takes the place of the system's: the name server is silent about "slow.invalid", and "two.invalid" has two addresses.
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** found) {
  // RTLD_NEXT finds the definition after this one; calling getaddrinfo by its name would end up
  // here again.
  static auto system = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
  if (name == std::string_view("two.invalid")) {
    int error = system("127.0.0.3", service, hints, found);
    return error ? error : system("127.0.0.1", service, hints, &(*found)->ai_next);
  }
  if (name != std::string_view("slow.invalid")) return system(name, service, hints, found);
  slowLookUps++;
  // Blocks only while the flag is false. Once a test has set it, later look-ups fail at once.
  timedOut.wait(false);
  return EAI_AGAIN;
}

struct TcpTest : DeviceTest {
  TcpServer server;
  Ref<TcpClient> peer;  // the server's end
  std::vector<std::string> log;

  TcpTest() {
    server.onAccept = [this](Ref<TcpClient> client) { peer = client; };
  }
  // The callbacks hold references to the client and the fixture, so both must outlive them. Data
  // is taken out as it arrives, so received stays empty on a client that is listened to.
  void listen(TcpClient& client) {
    client.onConnect = [this] { log.push_back("connect"); };
    client.onData = [this, &client] { log.push_back(take(client)); };
    client.onClose = [this] { log.push_back("close"); };
    client.onError = [this](const std::string&) { log.push_back("error"); };
  }
  static std::string take(TcpClient& client) {
    auto bytes = std::exchange(client.received, {});
    return {bytes.begin(), bytes.end()};
  }
};

TEST_F(TcpTest, BothEndsTalkAndNothingIsIdleUntilAllHasArrived) {
  TcpClient client;
  listen(client);
  client.connect("127.0.0.1", server.port());
  EXPECT_FALSE(loop.idle());
  settle();
  ASSERT_TRUE(peer && client.connected());

  client.write("question");
  EXPECT_FALSE(loop.idle());
  settle();
  EXPECT_EQ(take(*peer), "question");
  peer->write("answer");
  peer->close();
  EXPECT_FALSE(loop.idle());
  settle();
  EXPECT_THAT(log, ElementsAre("connect", "answer", "close"));
  EXPECT_FALSE(client.connected());
  EXPECT_THROW(client.write("late"), std::runtime_error);
}

TEST_F(TcpTest, WhatWasWrittenBeforeAnEndStillArrives) {
  TcpClient client;
  client.connect("localhost", server.port());
  settle();
  // That is 20,971,520 bytes. Nobody listens to the peer, so they pile up in its received buffer
  // and can be counted at the end.
  client.write(Bytes(20 << 20, 1));  // more than the system holds for us
  client.close();
  settle();
  EXPECT_EQ(peer->received.size(), 20u << 20);
}

TEST_F(TcpTest, FailuresAreToldAtOnceOrLater) {
  TcpClient client;
  listen(client);
  struct Case {
    const char* host;
    int port;
  };
  // Hosts that are empty or contain blanks or line breaks, and ports outside 1 to 65535, are
  // refused by connect itself.
  for (auto [host, port] : {Case{"", 80}, {"a b", 80}, {"a\r\nb", 80}, {"localhost", 0}, {"localhost", 65536}})
    EXPECT_THROW(client.connect(host, port), std::invalid_argument) << host << port;
  // The temporary server is gone at the end of this statement, which leaves a port where nobody
  // listens.
  int closed = std::make_unique<TcpServer>()->port();
  client.connect("127.0.0.1", closed);
  EXPECT_TRUE(log.empty());
  settle();
  EXPECT_THAT(log, ElementsAre("error"));
}

TEST_F(TcpTest, ASlowNameIsLookedUpOnceAndHoldsUpNoOther) {
  TcpClient first, gone, last, other;
  for (TcpClient* client : {&first, &gone, &last}) {
    listen(*client);
    client->connect("slow.invalid", 80);
  }
  // Closed while its look-up is still waiting, this client must log nothing: two errors are
  // expected from three clients.
  gone.close();
  other.connect("localhost", server.port());
  turnUntil([&] { return other.connected(); });
  // Set before notifying, or the woken thread would find the flag still false and go back to
  // sleep.
  timedOut = true;
  timedOut.notify_all();
  settle();
  EXPECT_THAT(log, ElementsAre("error", "error"));
  EXPECT_EQ(slowLookUps, 1);

  first.connect("slow.invalid", 80);  // a failure isn't remembered
  settle();
  EXPECT_EQ(slowLookUps, 2);
}

TEST_F(TcpTest, ASilentAddressHoldsUpTheNextForAMomentOnly) {
  std::vector<int> sockets;
  sockaddr_in silent{AF_INET, htons(server.port()), {inet_addr("127.0.0.3")}, {}};
  auto* address = reinterpret_cast<sockaddr*>(&silent);
  // Non-blocking, since connecting to the full queue would otherwise hang the test. Each socket is
  // kept in the list to be closed at the end.
  auto open = [&] { return sockets.emplace_back(socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK, 0)); };
  ASSERT_EQ(bind(open(), address, sizeof silent), 0);
  // The leading :: is needed because the fixture's own listen hides the system's.
  ASSERT_EQ(::listen(sockets[0], 0), 0);
  for (int i = 0; i < 6; i++) connect(open(), address, sizeof silent);  // a full queue answers nobody

  TcpClient client;
  client.connect("two.invalid", server.port());
  turnUntil([&] { return client.connected(); });
  EXPECT_LT(now(), 2000);
  client.write("question");
  turnUntil([this] { return peer && !peer->received.empty(); });
  for (int one : sockets) close(one);
}

TEST_F(TcpTest, AClosedConnectionIsSilentAndACallbackMayEndIt) {
  TcpClient silent;
  listen(silent);
  silent.connect("127.0.0.1", server.port());
  silent.close();
  settle();
  EXPECT_TRUE(log.empty());

  auto client = std::make_unique<TcpClient>();
  client->onConnect = [&] {
    // Connecting comes first: assigning onConnect replaces the callback that is just running, so
    // nothing after it may rely on its captures. The second callback then destroys the client from
    // within its own call.
    client->connect("127.0.0.1", server.port());
    client->onConnect = [&] { client.reset(); };
  };
  client->connect("127.0.0.1", server.port());
  settle();
  EXPECT_FALSE(client);
}

TEST_F(TcpTest, PeersOutsideTheProgramAreNotWaitedFor) {
  int outside = socket(AF_INET, SOCK_STREAM, 0);
  sockaddr_in address{AF_INET, htons(server.port()), {htonl(INADDR_LOOPBACK)}, {}};
  ASSERT_EQ(connect(outside, reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
  turnUntil([this] { return peer != nullptr; });
  peer->write("read when it likes");
  EXPECT_TRUE(loop.idle());
  EXPECT_EQ(send(outside, "x", 1, 0), 1);
  turnUntil([this] { return !peer->received.empty(); });
  // Attached after "x" has arrived, so the log holds nothing but the close.
  listen(*peer);
  close(outside);  // with bytes unread: a reset, which counts as a close
  turnUntil([this] { return !log.empty(); });
  EXPECT_THAT(log, ElementsAre("close"));
  peer = nullptr;
  EXPECT_TRUE(loop.idle());
}
