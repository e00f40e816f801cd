/*
 * Sends work to the second thread and hands its answers back. The number of the receiver travels
 * inside each item and returns with it, which is how `receive` finds whom to call. Messages of
 * other types go to `onMessage`.
 */
#include "load/WorkerChannel.h"

#include "Slots.h"
#include "load/WorkerThread.h"
#include "utils/Log.h"

std::string assetName(std::string_view path) {
  // Without a slash rfind gives npos, and adding 1 makes it 0, so nothing is removed. Just the
  // last ending goes: "a/b.c.atf" is "b.c".
  path.remove_prefix(path.rfind('/') + 1);
  return std::string(path.substr(0, path.rfind('.')));
}

// The folder is worked out in the capture, on the constructing thread, because it reads the
// program's settings.
WorkerChannel::WorkerChannel()
    : worker_([updates = UpdateFolder::ofProgram()](Worker::Inside& main) {
        main.onMessage = [thread = make<WorkerThread>(main, updates)](const Value& message) {
          thread->handle(message);
        };
      }) {
  worker_.onMessage = [this](const Value& message) { receive(message); };
}

int WorkerChannel::addReceiver(Scope& scope, std::function<void(const Value&)> receiver) {
  // Receivers whose scope has ended are cleared out here, when another is added.
  std::erase_if(receivers_, [](auto& known) { return !known.second; });
  receivers_.emplace(++lastReceiver_, Callback<const Value&>(scope, std::move(receiver)));
  return lastReceiver_;
}

void WorkerChannel::load(int receiver, const std::vector<std::string>& assets) {
  auto items = make<List>();
  for (const std::string& asset : assets)
    items->push_back(Value::map({{"asset", asset}, {"name", assetName(asset)}, {"receiver", receiver}}));
  send(Value::map(
      {{"threadType", "LOAD_RESOURCE_QUEUE"}, {"value", Value::map({{"key", "AssetLoad"}, {"value", items}})}}));
}

void WorkerChannel::receive(const Value& message) {
  std::string type = message["threadType"].toText();
  if (!type.starts_with("AssetLoad_")) {
    if (onMessage) onMessage(message);
    return;
  }
  if (type == "AssetLoad_complete") {
    std::string error = message["error"].toText();
    if (error.empty())
      the<Log>().write(">加载资源: " + message["name"].toText() + " 地址: " + message["versionUrl"].toText());
    else
      Quick::logs("can't load '" + message["asset"].toText() + "': " + error,
                  message["damaged"].toBool() ? Log::error : Log::load);
  }
  auto receiver = receivers_.find(message["receiver"].toInt());
  // An answer for a receiver that has been removed is dropped.
  if (receiver != receivers_.end()) receiver->second(message);
}
