#include "load/AssetReader.h"

#include "base/FormatError.h"
#include "device/Files.h"
#include "load/PackFile.h"
#include "load/UpdateFolder.h"
#include "utils/Constants.h"
#include "utils/Defined.h"
#include "utils/Log.h"

namespace {
bool isPack(std::string_view path) {
  return path.ends_with(".bxa") || path.ends_with(".atf") || path.ends_with(".bytes");
}

void read(Worker::Inside& main, const UpdateFolder& updates, const Value& file) {
  Map& answer = **file.get<Ref<Map>>();
  try {
    std::string path = updates.find(file["asset"].toText());
    answer["path"] = path;
    Bytes bytes = files::read(path, [&](int64_t done, int64_t total) {
      answer["ratio"] = double(done) / total;
      main.send(file);
    });
    if (isPack(path))
      answer["pack"] = packFile::open(bytes);
    else
      answer["bytes"] = make<Bytes>(std::move(bytes));
  } catch (const std::exception& error) {
    answer["error"] = error.what();
    answer["damaged"] = dynamic_cast<const FormatError*>(&error) != nullptr;
  }
  answer["ended"] = true;
  main.send(file);
}
}  // namespace

std::string assetName(std::string_view path) {
  path.remove_prefix(path.rfind('/') + 1);
  return std::string(path.substr(0, path.rfind('.')));
}

AssetReader::AssetReader() {
  auto start = [updates = UpdateFolder::ofProgram()](Worker::Inside& main) {
    main.onMessage = [&main, updates](const Value& file) { read(main, updates, file); };
  };
  for (auto& worker : workers_) {
    worker = std::make_unique<Worker>(start, the<Defined>().mUseWorker);
    worker->onMessage = [this](const Value& file) { receive(file); };
  }
}

void AssetReader::load(const std::vector<std::string>& assets, Scope& scope, Tell tell) {
  Callback<const Value&> asker(scope, std::move(tell));
  for (const std::string& asset : assets) {
    asked_[++last_] = asker;
    workers_[last_ % workers_.size()]->send(Value::map({{"number", last_}, {"asset", asset}}));
  }
}

void AssetReader::receive(const Value& file) {
  auto asker = asked_[file["number"].toInt()];
  if (file["ended"].toBool()) {
    asked_.erase(file["number"].toInt());
    std::string asset = file["asset"].toText(), error = file["error"].toText();
    if (error.empty())
      the<Log>().write(">加载资源: " + assetName(asset) + " 地址: " + file["path"].toText() +
                       "   SDCARD:" + the<Constants>().applicationID);
    else
      Quick::logs("can't load '" + asset + "': " + error, file["damaged"].toBool() ? Log::error : Log::load);
  }
  asker(file);
}
