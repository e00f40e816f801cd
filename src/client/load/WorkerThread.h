#pragma once
#include "Worker.h"
#include "load/UpdateFolder.h"

// What runs on the second thread. A message is a map that says in "threadType" what it is:
//
//   APPLICATION_ID {applicationID}                          start {value}
//   LOAD_RESOURCE_QUEUE {value: {key, value: [items]}}      <key>_progress, <key>_complete: the item with more in it
//   MATCH_DATAPACKAGE_LOAD {path, needTransform}            MATCH_DATAPACKAGE_LOADED {value, xmlStart, xmlEnd, …}
//
// An item has the file's path in `asset`. Each ends in one "_complete", with `bytes`, or with `pack` for what
// PackFile.h opens, or with neither and an `error`.
class WorkerThread {
 public:
  WorkerThread(Worker::Inside& main, UpdateFolder updates) : main_(main), updates_(std::move(updates)) {}
  void handle(const Value& message);

 private:
  void loadAll(const std::string& key, const List& items);
  void load(const std::string& key, const Value& item);
  void unpackMatch(const Value& message);

  Worker::Inside& main_;
  UpdateFolder updates_;
};
