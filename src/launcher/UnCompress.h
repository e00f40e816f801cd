#pragma once
#include "launcher/Downloads.h"
#include "launcher/UpdateReport.h"
#include "load/LoadItem.h"

// Fetches the files of an update set, one at a time, and puts them in place once all are there. It ends with the report
// `done`, or with the ratio `failed`, and then nothing of the set counts.
class UnCompress {
 public:
  UnCompress(std::string set, UpdateReport::Listener report);

 private:
  void fetch(const std::string& path, void (UnCompress::*take)(const LoadItem&));
  void takeList(const LoadItem& list);
  void takeFile(const LoadItem& file);
  void next();
  void attempt(const std::function<void()>& step);

  const std::string set_;  // its address
  UpdateReport::Listener report_;
  Downloads downloads_{UpdateFolder::ofProgram()};
  std::vector<std::string> paths_;
  size_t taken_ = 0;
  Scope scope_;
};
