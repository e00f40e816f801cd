#pragma once
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "base/EventLoop.h"
#include "base/Value.h"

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

  // `start` runs before the first message. Without a thread of its own (`threaded` is false) everything happens on the
  // main one, a message a turn.
  explicit Worker(std::function<void(Inside& main)> start, bool threaded = true);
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
  void handle(Message message);
  void perform(const std::function<void()>& call);
  void turn();

  EventLoop& loop_ = EventLoop::current();
  std::mutex mutex_;
  std::condition_variable wake_;
  std::deque<Message> toWorker_, toMain_;
  bool ending_ = false;
  Scope scope_;
  Inside inside_{*this};
  std::thread thread_;  // last, so that it finds the rest
};
