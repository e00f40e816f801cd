#include "load/LoadItem.h"

#include <array>
#include <optional>

#include "base/FormatError.h"
#include "base/Slots.h"
#include "device/Files.h"
#include "device/Http.h"
#include "device/Worker.h"
#include "load/PackFile.h"
#include "load/UpdateFolder.h"
#include "utils/Defined.h"

namespace {
// Runs on a worker. The request goes back as the answer: with each step of progress, and at last as "ended".
void readOnWorker(Worker::Inside& main, const UpdateFolder& updates, const Value& request) {
  // A reference into the request itself, so each send carries "number" back, by which the main
  // side finds the listener.
  Map& answer = **request.get<Ref<Map>>();
  try {
    std::string path = updates.find(request["url"].toText());
    answer["path"] = path;
    Bytes bytes = files::read(path, [&](int64_t loaded, int64_t total) {
      answer["loaded"] = loaded;
      answer["total"] = total;
      main.send(request);
    });
    if (packFile::isPack(path))
      answer["pack"] = packFile::open(bytes);
    else
      answer["bytes"] = make<Bytes>(std::move(bytes));
  } catch (const std::exception& error) {
    answer["error"] = error.what();
    // Refused means that the content was read but has the wrong form; ended doesn't try such a
    // file again.
    answer["refused"] = dynamic_cast<const FormatError*>(&error) != nullptr;
  }
  answer["ended"] = true;
  main.send(request);
}

class FileWorkers {
 public:
  FileWorkers() {
    auto start = [updates = UpdateFolder::ofProgram()](Worker::Inside& main) {
      main.onMessage = [&main, updates](const Value& request) { readOnWorker(main, updates, request); };
    };
    for (auto& worker : workers_) {
      worker = std::make_unique<Worker>(start, the<Defined>().mUseWorker);
      worker->onMessage = [this](const Value& answer) { receive(answer); };
    }
  }

  void read(const std::string& url, Callback<const Value&> tell) {
    // Numbers 1, 2, 3 and 4 go to workers 1, 2, 0 and 1. The listener is entered before the
    // request leaves, so that an answer always finds it.
    asked_[++last_] = std::move(tell);
    workers_[last_ % workers_.size()]->send(Value::map({{"number", last_}, {"url", url}}));
  }

 private:
  void receive(const Value& answer) {
    int number = answer["number"].toInt();
    // Copied, and at the end erased, before the call, because the listener may ask for another
    // file and change the map.
    auto tell = asked_[number];
    if (answer["ended"].toBool()) asked_.erase(number);
    tell(answer);
  }

  std::array<std::unique_ptr<Worker>, 3> workers_;
  std::map<int, Callback<const Value&>> asked_;
  int last_ = 0;
};

// One item under way. It lives in its own callback, so that it goes, and its read with it, when the scope ends.
class ItemReader {
 public:
  ItemReader(std::string url, LoadOptions options) : url_(std::move(url)), options_(std::move(options)) {}

  Callback<const LoadItem&> done;

  void start() {
    // Replacing the scope drops the former attempt's timer and answers. The counters go back to 0,
    // so an attempt without a byte by its first check counts as stalled.
    attempt_.emplace();
    loaded_ = loadedAtCheck_ = 0;
    if (url_.starts_with("http://"))
      download();
    else
      readFile();
  }

 private:
  void download() {
    timers().every(options_.blockTime, *attempt_, [this] { checkStall(); });
    auto answered = [this](http::Response response) {
      auto bytes = response.error.empty() ? make<Bytes>(std::move(response.body)) : nullptr;
      ended({.versionUrl = url_, .bytes = bytes, .error = response.error});
    };
    http::get(url_, {}, *attempt_, answered,
              {.progress = [this](int64_t loaded, int64_t total) { progress(loaded, total); }});
  }

  void readFile() {
    auto tell = [this](const Value& answer) {
      if (!answer["ended"].toBool()) return progress(answer["loaded"].toInt64(), answer["total"].toInt64());
      auto bytes = answer["bytes"].get<Ref<Bytes>>();
      ended({answer["path"].toText(), bytes ? *bytes : nullptr, answer["pack"], answer["error"].toText(),
             answer["refused"].toBool()});
    };
    the<FileWorkers>().read(url_, {*attempt_, tell});
  }

  void progress(int64_t loaded, int64_t total) {
    // The announced total can end a load before much has come; the loaded count serves when no
    // total is known. Being refused, the item isn't tried again.
    if (std::max(loaded, total) > options_.maxBytes)
      return finish({.versionUrl = url_, .error = "it is too large", .refused = true});
    // checkStall compares this count. The share goes out in whole percent, rounded down: 1 of 3
    // bytes is 0.33, and an unknown total gives 0.
    loaded_ = loaded;
    // A copy: the listener may end the scope, and this reader with it.
    if (auto tell = options_.progress) tell(total ? loaded * 100 / total / 100.0 : 0);
  }

  void checkStall() {
    // Any progress since the last check is enough. With maxBlock at 2, two stalls restart the
    // download and the third ends it.
    if (std::exchange(loadedAtCheck_, loaded_) != loaded_) return;
    if (options_.maxBlock-- > 0) return start();
    finish({.versionUrl = url_, .error = "the server has stalled"});
  }

  void ended(const LoadItem& item) {
    // maxTries counts repeats, so 2 allows three attempts. start doesn't refill it, and stalls are
    // counted apart.
    if (!item.error.empty() && !item.refused && options_.maxTries-- > 0) return start();
    finish(item);
  }

  void finish(const LoadItem& item) {
    // The attempt ends first, so nothing of it can report after the result. `done` holds the
    // reader itself, so no member may be used after the call.
    attempt_.reset();
    auto tell = std::move(done);  // this reader goes with it
    tell(item);
  }

  std::string url_;
  LoadOptions options_;
  std::optional<Scope> attempt_;
  int64_t loaded_ = 0, loadedAtCheck_ = 0;
};
}  // namespace

void loadItem(const std::string& url, Scope& scope, std::function<void(const LoadItem&)> done, LoadOptions options) {
  auto reader = make<ItemReader>(url, std::move(options));
  reader->done = {scope, [reader, done = std::move(done)](const LoadItem& item) { done(item); }};
  // If the scope has already ended, the callback is empty and nothing is read.
  if (reader->done) reader->start();
}
