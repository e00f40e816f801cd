#pragma once
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "EventLoop.h"
#include "Value.h"

// A second thread that shares nothing with the main one: they send each other messages, which arrive in order, each as
// an event of its own. A message is copied whole, but for its byte buffers: those belong to the receiver from then on.
//
//   Worker worker([](Worker::Inside& main) {
//     main.onMessage = [&main](const Value& message) { main.send(answerTo(message)); };
//   });
class Worker {
 public:
  class Inside {
   public:
    std::function<void(const Value&)> onMessage;
    void send(const Value& message);

   private:
    friend class Worker;
    explicit Inside(Worker& worker) : worker_(worker) {}
    Worker& worker_;
  };

  explicit Worker(std::function<void(Inside& main)> start);  // runs on the new thread, before the first message
  ~Worker();  // lets the message under way finish; later ones are dropped
  Worker(const Worker&) = delete;

  std::function<void(const Value&)> onMessage;
  void send(const Value& message);

 private:
  struct Message {
    Value value;
    std::unique_ptr<EventLoop::Work> work = std::make_unique<EventLoop::Work>();
  };
  void run(const std::function<void(Inside&)>& start);
  void perform(const std::function<void()>& call);
  void turn();

  EventLoop& loop_ = EventLoop::current();
  std::mutex mutex_;
  std::condition_variable wake_;
  std::deque<Message> toWorker_, toMain_;
  bool ending_ = false;
  Scope scope_;
  std::thread thread_;  // last, so that it finds the rest
};
