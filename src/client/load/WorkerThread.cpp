/*
 * Handles messages on the second thread and sends the results back through `main_`. A queue of
 * files is shared among a few helper threads, and `handle` returns once they have finished, so
 * `updates_` isn't changed while they read it. Exceptions while loading or unpacking become fields
 * of the answer, so the receiver hears of failures too.
 */
#include "load/WorkerThread.h"

#include <atomic>
#include <thread>

#include "Files.h"
#include "FormatError.h"
#include "ZipArchive.h"
#include "load/PackFile.h"

void WorkerThread::handle(const Value& message) {
  std::string type = message["threadType"].toText();
  if (type == "APPLICATION_ID") {
    updates_.name = message["applicationID"].toText();
    main_.send(Value::map({{"threadType", "start"}, {"value", "第二线程启动！！！"}}));
  } else if (type == "LOAD_RESOURCE_QUEUE") {
    loadAll(message["value"]["key"].toText(), message["value"]["value"].items());
  } else if (type == "MATCH_DATAPACKAGE_LOAD") {
    unpackMatch(message);
  }
}

// Inflating takes longer than reading, so several files are under way at a time.
void WorkerThread::loadAll(const std::string& key, const List& items) {
  std::atomic<size_t> next = 0;
  auto work = [&] {
    // The atomic counter gives out each index once, so no two threads work on the same item.
    for (size_t i; (i = next++) < items.size();) load(key, items[i]);
  };
  std::vector<std::jthread> helpers;
  // This thread works too: 10 items on 8 cores make 4 threads, 3 of them helpers.
  // hardware_concurrency may be 0; then there are no helpers and this thread does it all. The
  // jthreads join on leaving, before `next` and `work` are gone.
  size_t threads = std::min<size_t>({items.size(), std::thread::hardware_concurrency(), 4});
  while (helpers.size() + 1 < threads) helpers.emplace_back(work);
  work();
}

void WorkerThread::load(const std::string& key, const Value& item) {
  // The map inside the item itself, so what is written here goes out with `item`.
  Map& answer = **item.get<Ref<Map>>();
  try {
    std::string path = updates_.find(item["asset"].toText());
    answer["path"] = path;
    answer["versionUrl"] = path + "   SDCARD:" + updates_.name;
    answer["threadType"] = key + "_progress";
    Bytes bytes = files::read(path, [&](int64_t done, int64_t total) {
      // Rounded down to hundredths: 2 of 3 bytes give 0.66.
      answer["ratio"] = std::floor(100.0 * done / total) / 100;
      main_.send(item);
    });
    // The same endings as in `packFile::isPack`; the two have to change together.
    bool packed = path.ends_with(".bxa") || path.ends_with(".atf") || path.ends_with(".bytes");
    if (packed)
      answer["pack"] = packFile::open(bytes);
    else
      answer["bytes"] = make<Bytes>(std::move(bytes));
  } catch (const FormatError& error) {
    // Caught ahead of the general case to set `damaged`, which makes WorkerChannel log it as an
    // error. A path that leads outside arrives here as well.
    answer["error"] = error.what();
    answer["damaged"] = true;
  } catch (const std::exception& error) {
    answer["error"] = error.what();
  }
  answer["threadType"] = key + "_complete";
  main_.send(item);
}

// A match lies in three files of an archive. One that can't be read is answered like one without a match: the receiver
// passes it over.
void WorkerThread::unpackMatch(const Value& message) {
  std::string path = message["path"].toText();
  std::string base = path.substr(path.rfind('/') + 1);
  // "matches/77.txt.zip" gives "77"; a name without ".txt" stays whole.
  base = base.substr(0, base.find(".txt"));
  // The value starts out empty, so an unreadable archive and one without the match both answer
  // with no bytes.
  Value answer = Value::map({{"threadType", "MATCH_DATAPACKAGE_LOADED"},
                             {"value", make<Bytes>()},
                             {"needTransform", message["needTransform"]}});
  Map& fields = **answer.get<Ref<Map>>();
  try {
    ZipArchive archive(files::read(path));
    if (archive.has(base + ".txt")) {
      fields["value"] = make<Bytes>(archive.read(base + ".txt"));
      // The two XML files are optional, and are looked for only when the match itself is there.
      if (archive.has(base + "_Start.xml")) fields["xmlStart"] = make<Bytes>(archive.read(base + "_Start.xml"));
      if (archive.has(base + "_End.xml")) fields["xmlEnd"] = make<Bytes>(archive.read(base + "_End.xml"));
    }
  } catch (const std::exception& error) {
    fields["error"] = error.what();
  }
  main_.send(answer);
}
