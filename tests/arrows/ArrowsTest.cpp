/*
 * Checks that source folders include only what lies below them. The map gives the direct arrows,
 * reach follows them to everything a folder may use, and the test holds each quoted include of
 * each file against that set. The paths are relative, so the test has to run from a folder beside
 * src and standin.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <set>

namespace {
namespace fs = std::filesystem;

// Which folder stands on which. It may include those, and whatever they may.
const std::map<std::string, std::vector<std::string>> arrows = {
    {"base", {}},
    {"codec", {"base"}},
    {"device", {"codec"}},
    {"gpu", {"device"}},
    {"scene3d", {"gpu"}},
    {"display", {"scene3d"}},
    {"widget", {"display"}},
    {"utils", {"device"}},
    {"model", {"utils"}},
    {"socket", {"model"}},
    {"match/models", {"model"}},
    {"load", {"display", "model"}},
    {"layout", {"load", "widget"}},
    {"components", {"layout"}},
    {"runtime", {"components", "socket"}},
    {"sdk", {"runtime"}},
    {"quick", {"runtime", "sdk"}},
    {"stage3d", {"quick", "match/models"}},
    {"lineup", {"quick"}},
    {"tasks", {"stage3d"}},
    {"match/controllers", {"stage3d"}},
    {"match/views", {"match/controllers"}},
    {"match/module", {"match/views", "lineup"}},
    {"module", {"tasks", "lineup", "match/controllers"}},
    {"standin", {"socket", "match/models"}},
    {"launcher", {"stage3d"}},
};

// "module/bag" of "module/bag/BagView.h"; features and the match's layers are rooms of their own.
std::string roomOf(const std::string& path) {
  // A file without a folder, or one directly in module or match, has no second part to cut at and
  // yields an empty room.
  size_t end = path.find('/');
  if (path.starts_with("module/") || path.starts_with("match/")) end = path.find('/', end + 1);
  return end == std::string::npos ? "" : path.substr(0, end);
}

void reach(const std::string& room, std::set<std::string>& reached) {
  // A room belongs to its own set, so a folder may include itself. Stopping at known rooms also
  // spares walking shared ones twice.
  if (!reached.insert(room).second) return;
  // Features share the row of "module", which no arrow points to, so one feature can't include
  // another. A folder without a row makes at() throw, so a new folder needs its own.
  for (const std::string& below : arrows.at(room.starts_with("module/") ? "module" : room)) reach(below, reached);
}
}  // namespace

TEST(Arrows, EveryIncludeNamesItsFolderAndPointsDown) {
  // Each tree comes with the root its paths are taken from. For launcher and standin that is the
  // parent, which keeps their own name as the room.
  const std::pair<fs::path, fs::path> trees[] = {{"../src/engine", "../src/engine"},
                                                 {"../src/client", "../src/client"},
                                                 {"../src/launcher", "../src"},
                                                 {"../standin", ".."}};
  for (const auto& [tree, root] : trees)
    for (const auto& file : fs::recursive_directory_iterator(tree)) {
      std::string path = file.path().lexically_relative(root), room = roomOf(path);
      if (!file.is_regular_file() || room.empty()) continue;
      std::set<std::string> allowed;
      reach(room, allowed);
      std::ifstream lines(file.path());
      for (std::string line; std::getline(lines, line);)
        if (line.starts_with("#include \"")) {
          // The 10 characters before the path are the directive, a space and the quote. An include
          // without a folder gives an empty room, which is in no set, and fails.
          EXPECT_TRUE(allowed.contains(roomOf(line.substr(10)))) << path << ": " << line;
        }
    }
}
