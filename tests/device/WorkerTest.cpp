/*
 * Sends values to a Worker and back, once on a thread of its own and once on the main thread, and
 * expects the same results from both. The start function runs on the worker's side and answers
 * through main; replies and reported errors reach the fixture while settle() turns the loop.
 */
#include "base/Errors.h"
#include "device/DeviceTest.h"
#include "device/Worker.h"

using testing::ElementsAre;

struct WorkerTest : DeviceTest, testing::WithParamInterface<bool> {
  std::vector<std::string> log;
  WorkerTest() {
    onError([this](const ErrorReport& report) { log.push_back(report.message); });
  }
  // The handler is global and holds this fixture, so it has to go before the fixture does.
  ~WorkerTest() override { onError(nullptr); }
};

INSTANTIATE_TEST_SUITE_P(, WorkerTest, testing::Bool(),
                         [](auto& threaded) { return threaded.param ? "OnItsThread" : "OnTheMainThread"; });

TEST_P(WorkerTest, MessagesArriveInOrderEachAsItsOwnEvent) {
  auto start = [](Worker::Inside& main) {
    main.send("start");
    main.onMessage = [&main](const Value& message) {
      // An exception costs only its own message: 2 gets no answer, but 3 and 4 still do.
      if (message.toInt() == 2) throw std::runtime_error("worker failed");
      main.send(message);
    };
  };
  Worker worker(start, GetParam());
  worker.onMessage = [&](const Value& message) {
    log.push_back(message.toText());
    if (message == Value(1)) throw std::runtime_error("main failed");
  };
  for (int i = 1; i <= 4; i++) worker.send(i);
  settle();
  // With a thread, an error may be reported before or after the neighbouring answers, so only the
  // one-character lines are checked for order below.
  EXPECT_THAT(log, testing::UnorderedElementsAre("start", "1", "main failed", "3", "4", "worker failed"));
  std::erase_if(log, [](auto& line) { return line.size() > 1; });
  EXPECT_THAT(log, ElementsAre("1", "3", "4"));
}

TEST_P(WorkerTest, AMessageIsCopiedButForItsBytes) {
  Value received;
  auto start = [](Worker::Inside& main) {
    main.onMessage = [&main](const Value& message) {
      (**message.get<Ref<Map>>())["ratio"] = 0.5;
      main.send(message);
    };
  };
  Worker worker(start, GetParam());
  worker.onMessage = [&](const Value& message) { received = message; };
  auto bytes = make<Bytes>(5);
  Value sent = Value::map({{"name", "a"}, {"bytes", bytes}, {"list", Value::list({1, Value::map({{"x", 2}})})}});
  worker.send(sent);
  settle();
  EXPECT_EQ(received["ratio"], Value(0.5));
  EXPECT_TRUE(sent["ratio"].isNull());
  EXPECT_EQ(received["list"], sent["list"]);
  // Compares the references, not the bytes behind them.
  EXPECT_EQ(*received["bytes"].get<Ref<Bytes>>(), bytes);
  EXPECT_THROW(worker.send(Value::function([](auto&) {})), std::invalid_argument);
}

TEST_P(WorkerTest, EndsWhileMessagesWait) {
  {
    // The worker is destroyed at the end of this block without the loop having been turned for the
    // answers.
    auto start = [](Worker::Inside& main) { main.onMessage = [&main](const Value& message) { main.send(message); }; };
    Worker worker(start, GetParam());
    for (int i = 0; i < 1000; i++) worker.send(i);
  }
  EXPECT_TRUE(loop.idle());
}
