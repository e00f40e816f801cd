/*
 * Carries messages between the main thread and a worker through two queues under one mutex. Either
 * side's send copies the value before it locks, so a value that can't be copied throws at the
 * sender and queues nothing. The worker's thread sleeps in run until a message or the end wakes
 * it, while the main loop's poll calls turn to deliver the answers. Without a thread, turn does
 * the worker's share as well.
 */
#include "device/Worker.h"

#include <stdexcept>

#include "base/Errors.h"
#include "base/Record.h"

namespace {
// Rebuilds lists, maps and records at every depth; whatever reaches the last line is returned as
// it is.
Value copy(const Value& value) {
  if (auto list = value.get<Ref<List>>()) {
    auto copied = make<List>();
    for (const Value& item : **list) copied->push_back(copy(item));
    return Value(copied);
  }
  if (auto map = value.get<Ref<Map>>()) {
    auto copied = make<Map>();
    copied->alias = (*map)->alias;
    for (auto& [name, member] : (*map)->members) copied->members.emplace_back(name, copy(member));
    return Value(copied);
  }
  if (auto record = value.get<Ref<Record>>()) {
    auto type = RecordTypes::of(**record);
    if (!type) throw std::invalid_argument("a record without an alias can't go to another thread");
    auto copied = type->create();
    for (const Field& field : (*record)->fields()) field.set(*copied, copy(field.get(**record)));
    return Value(copied);
  }
  if (value.is<Ref<Function>>() || value.is<Handle>())
    throw std::invalid_argument("a function or an object can't go to another thread");
  return value;
}
}  // namespace

Worker::Worker(std::function<void(Inside&)> start, bool threaded) {
  loop_.addPoll(scope_, [this] { turn(); });
  if (threaded)
    thread_ = std::thread([this, start = std::move(start)] { run(start); });
  else
    perform([&] { start(inside_); });
}

Worker::~Worker() {
  {
    // Set under the lock, or the thread could test the flag, miss the notification and sleep on,
    // and join would never return.
    std::lock_guard lock(mutex_);
    ending_ = true;
  }
  wake_.notify_one();
  if (thread_.joinable()) thread_.join();
}

void Worker::send(const Value& message) {
  Message copied{copy(message)};
  {
    std::lock_guard lock(mutex_);
    toWorker_.push_back(std::move(copied));
  }
  wake_.notify_one();
}

void Worker::Inside::send(const Value& message) {
  Message copied{copy(message)};
  std::lock_guard lock(worker_.mutex_);
  worker_.toMain_.push_back(std::move(copied));
}

void Worker::turn() {
  // With no thread to join, the main thread alone uses this queue, so no lock is needed. An answer
  // sent while handling is delivered in this same turn.
  if (!thread_.joinable() && !toWorker_.empty()) {
    Message message = std::move(toWorker_.front());
    toWorker_.pop_front();
    handle(std::move(message));
  }
  std::deque<Message> messages;
  {
    std::lock_guard lock(mutex_);
    if (onMessage) messages.swap(toMain_);  // they wait for someone to listen
  }
  for (Message& message : messages) guarded("worker message", [&] { onMessage(message.value); });
}

void Worker::run(const std::function<void(Inside&)>& start) {
  perform([&] { start(inside_); });
  std::unique_lock lock(mutex_);
  while (true) {
    wake_.wait(lock, [this] { return ending_ || !toWorker_.empty(); });
    if (ending_) return;
    Message message = std::move(toWorker_.front());
    toWorker_.pop_front();
    // Inside::send locks the same mutex, so a handler that answers would deadlock if it were still
    // held.
    lock.unlock();
    handle(std::move(message));
    lock.lock();
  }
}

void Worker::handle(Message message) {
  perform([&] {
    if (inside_.onMessage) inside_.onMessage(message.value);
  });
}

void Worker::perform(const std::function<void()>& call) {
  try {
    call();
  } catch (...) {  // reported where errors are: on the main thread
    loop_.post([error = std::current_exception()] { guarded("worker", [&] { std::rethrow_exception(error); }); });
  }
}
