#pragma once
#include <optional>
#include <span>

#include "match/models/MatchVSInfo.h"
#include "match/models/framesText.h"

// The server publishes a match in packages: ZIP archives that cover a stretch of frames each.
//
//   ParsedMatch match;
//   addPackage(match, "http://host/52_1_1_150.txt", bytes, false);
namespace match {
constexpr size_t largestPackage = 16 << 20;  // bytes, packed or unpacked

PackageName packageName(std::string_view path);  // a field that is no number is 0

// What a server may name: an "http://" address (the loader knows no other), or a file inside the game's own match
// folder.
bool isWebAddress(std::string_view path);
bool isInMatchFolder(std::string_view path);
inline bool isPackagePath(std::string_view path) { return isWebAddress(path) || isInMatchFolder(path); }

struct StatisticsRow {
  std::string name, home, away;
};

struct ParsedMatch {
  MatchDataInfo data;
  std::optional<MatchVSInfo> header;  // there from the first package on
  std::vector<StatisticsRow> ending;  // of the last package
};

// Throws a FormatError, and changes nothing, when the package is malformed or doesn't go on where the match ends.
void addPackage(ParsedMatch& match, std::string_view path, std::span<const uint8_t> archive, bool recorded);
std::string readFramesText(std::string_view path, std::span<const uint8_t> archive);  // throws a FormatError
}  // namespace match
