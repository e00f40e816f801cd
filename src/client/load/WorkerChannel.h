#pragma once
#include <map>

#include "Worker.h"

// The game's end of the second thread (WorkerThread.h), which reads all asset files.
class WorkerChannel {
 public:
  WorkerChannel();

  void send(const Value& message) { worker_.send(message); }
  std::function<void(const Value& message)> onMessage;  // what answers no `load`

  // Whoever loads files is told of each: "AssetLoad_progress" any number of times, then "AssetLoad_complete" once.
  int addReceiver(Scope& scope, std::function<void(const Value& answer)> receiver);
  void load(int receiver, const std::vector<std::string>& assets);

 private:
  void receive(const Value& message);

  Worker worker_;
  std::map<int, Callback<const Value&>> receivers_;
  int lastReceiver_ = 0;
};

std::string assetName(std::string_view path);  // "assets/datas/datas.dat" is "datas"
