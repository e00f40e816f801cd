#pragma once
#include "base/Scope.h"
#include "base/Value.h"

// Loads asset files (LoadItem.h) all at once, and tells the log what has become of each.
//
//   the<AssetReader>().load({"assets/Language.txt"}, scope_, [this](const Value& file) { … });
class AssetReader {
 public:
  // Tells of each file any number of times its "ratio", then once that it has "ended": with what PackFile.h opens as
  // "pack", or with "bytes", or with an "error" when it can't be read. "asset" is the path as it was given here, "path"
  // the one that was read.
  using Tell = std::function<void(const Value& file)>;
  void load(const std::vector<std::string>& assets, Scope& scope, Tell tell);
};

std::string assetName(std::string_view path);  // "assets/datas/datas.dat" is "datas"
