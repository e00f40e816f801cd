#pragma once
#include "base/Scope.h"
#include "base/Value.h"

// The one way to the content of a file: an "http://" address, or a path of the program's own files, where a downloaded
// file takes the place of the installed one (UpdateFolder.h). Files are read and unpacked off the main thread.
//
//   loadItem("http://host/match/1.zip", scope_, [this](const LoadItem& item) { if (item.bytes) parse(*item.bytes); });
struct LoadItem {
  std::string versionUrl;  // what was read
  Ref<Bytes> bytes;        // none after a failure, and for a pack
  Value pack;              // of the program's ".bxa", ".atf" and ".bytes" files, as PackFile.h opens them
  std::string error;       // why it was given up; empty when all went well
  bool refused = false;    // by the loader: a path that leads outside, too many bytes, or a pack that is none
};

struct LoadOptions {
  int maxTries = 2;          // restarts after a failed read; what is refused isn't read again
  int maxBlock = 2;          // restarts after a stall, counted apart
  double blockTime = 10000;  // ms; a download stalls when one such period brings no byte
  int64_t maxBytes = 64 << 20;
  std::function<void(double ratio)> progress;  // in whole hundredths; 0 while the size is unknown
};

// `done` is called once, at a later turn of the loop, and never once the scope has ended. Nothing is logged or shown.
void loadItem(const std::string& url, Scope& scope, std::function<void(const LoadItem&)> done,
              LoadOptions options = {});
