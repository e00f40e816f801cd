/*
 * Runs loadItem against a local TCP server and checks its retries, stall timing, size limit and
 * cancellation. Connections are numbered as they are accepted and get the scripted answer of the
 * same number, so the count of peers is the count of requests. Stalls are timed by the hand-turned
 * clock, while settle lets the real socket traffic finish between steps.
 */
#include "device/TcpServer.h"
#include "load/LoadItem.h"
#include "load/LoadTest.h"
#include "utils/Defined.h"

// A server that gives each request the next of its answers, and keeps the connection open.
struct LoadItemTest : LoadTest {
  TcpServer server;
  std::vector<Ref<TcpClient>> peers;
  std::vector<std::string> answers;
  std::vector<LoadItem> items;
  std::vector<double> ratios;

  LoadItemTest() {
    server.onAccept = [this](Ref<TcpClient> peer) {
      // The number is taken before the peer joins the list, so the first is 0. An empty or absent
      // answer leaves the request hanging. A Ref in place of the raw pointer would make the peer
      // own itself through its handler.
      peer->onData = [this, raw = peer.get(), number = peers.size()] {
        if (number < answers.size() && !answers[number].empty()) raw->write(answers[number]);
      };
      peers.push_back(peer);
    };
  }
  std::string address() const { return "http://127.0.0.1:" + std::to_string(server.port()) + "/file"; }
  void load(const std::string& url, Scope& asker, LoadOptions options = {}) {
    options.progress = [this](double ratio) { ratios.push_back(ratio); };
    loadItem(
        url, asker, [this](const LoadItem& item) { items.push_back(item); }, options);
    settle();
  }
  void wait(int seconds) {
    for (int i = 0; i < seconds; i++) frame(1000), settle();
  }
  static std::string answer(int status, int length, const std::string& body) {
    return "HTTP/1.1 " + std::to_string(status) + " X\r\nContent-Length: " + std::to_string(length) + "\r\n\r\n" + body;
  }
};

TEST_F(LoadItemTest, FailuresAndStallsAreRetriedAndCountedApart) {
  const std::string good = answer(200, 2, "ok"), refusal = answer(404, 0, ""), half = answer(200, 2, "o");
  struct Case {
    std::vector<std::string> answers;
    LoadOptions options;
    size_t requests;
    int seconds;
    std::string error;
  };
  for (const Case& c : {
           // Three silent answers take 30 seconds, ten each. In the fifth row the empty answer
           // takes ten and the half body twenty, as its one byte counts for the first period.
           Case{{good}, {}, 1, 0, ""},
           {{refusal, refusal, good}, {}, 3, 0, ""},
           {{refusal, refusal, refusal, good}, {}, 3, 0, "HTTP status 404"},
           {{}, {}, 3, 30, "the server has stalled"},
           {{refusal, "", refusal, half, good}, {}, 5, 30, ""},
           {{refusal}, {.maxTries = 0}, 1, 0, "HTTP status 404"},
           {{}, {.maxBlock = 0, .blockTime = 3000}, 1, 3, "the server has stalled"},
           {{answer(200, 9, "")}, {.maxBytes = 8}, 1, 0, "it is too large"},
           {{"HTTP/1.0 200 OK\r\n\r\n123456789"}, {.maxBytes = 8}, 1, 0, "it is too large"},
       }) {
    // Answers are picked by the number of peers, so peers left from one case would shift the
    // script of the next.
    peers.clear(), items.clear();
    answers = c.answers;
    load(address(), scope, c.options);
    int seconds = 0;
    for (; items.empty() && seconds < 100; seconds++) wait(1);
    ASSERT_EQ(items.size(), 1);
    EXPECT_EQ(items[0].error, c.error);
    EXPECT_EQ(items[0].bytes ? text::view(*items[0].bytes) : "none", c.error.empty() ? "ok" : "none");
    EXPECT_EQ(peers.size(), c.requests) << c.error;
    EXPECT_EQ(seconds, c.seconds) << c.error;
  }
}

TEST_F(LoadItemTest, AByteInEveryPeriodIsNoStallAndTheScopeEndsTheRead) {
  answers = {answer(200, 10000, std::string(1234, 'x'))};
  Scope asker;
  load(address(), asker);
  // 1234 of 10000 bytes is 0.1234, reported in hundredths.
  EXPECT_EQ(ratios.back(), 0.12);
  // Five bytes nine seconds apart span 45 seconds without a second request.
  for (int i = 0; i < 5; i++) peers[0]->write("x"), wait(9);
  asker.end();
  wait(40);
  EXPECT_EQ(peers.size(), 1);
  EXPECT_FALSE(peers[0]->connected());
  EXPECT_TRUE(items.empty());
}

TEST_F(LoadItemTest, AFileThatFailsIsReadAgain) {
  the<Defined>().mUseWorker = false;  // one read a frame
  loadItem("assets/late.txt", scope, [this](const LoadItem& item) { items.push_back(item); });
  // The first read fails in this frame, before the file exists.
  frame();
  install("late.txt", {'a'});
  settle();
  ASSERT_EQ(items.size(), 1);
  EXPECT_EQ(items[0].error, "");
}
