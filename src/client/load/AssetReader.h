#pragma once
#include <array>
#include <map>

#include "device/Worker.h"

// Reads and unpacks asset files on threads of its own, or on the main one where the device gives none.
//
//   the<AssetReader>().load({"assets/Language.txt"}, scope_, [this](const Value& file) { … });
class AssetReader {
 public:
  AssetReader();

  // Tells of each file any number of times its "ratio", then once that it has "ended": with what PackFile.h opens as
  // "pack", or with "bytes", or with neither when it can't be read. "asset" is the path as it was given here, "path"
  // the one that was read.
  using Tell = std::function<void(const Value& file)>;
  void load(const std::vector<std::string>& assets, Scope& scope, Tell tell);

 private:
  void receive(const Value& file);

  std::array<std::unique_ptr<Worker>, 3> workers_;
  std::map<int, Callback<const Value&>> asked_;  // by the number of the file
  int last_ = 0;
};

std::string assetName(std::string_view path);  // "assets/datas/datas.dat" is "datas"
