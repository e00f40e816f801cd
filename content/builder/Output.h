#pragma once
#include <functional>
#include <map>

#include "builder/Disk.h"

// The files that are made, and which of them still stand as their sources want them.
class Output {
 public:
  explicit Output(disk::fs::path folder);

  // `sources` is all that the file depends on: while it stays the same, the file isn't made again.
  void add(const std::string& path, std::string_view sources, std::function<Bytes()> make);
  std::string sources() const;  // of all files so far

  // Makes what is missing or changed, several at a time, and removes what nobody makes any more.
  void finish();

 private:
  struct File {
    std::string path, hash;
    std::function<Bytes()> make;
  };
  disk::fs::path folder_, notes_;
  std::map<std::string, std::string> made_;  // path: hash of its sources
  std::vector<File> files_;
};
