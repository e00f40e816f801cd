/*
 * Writes what an update server offers by comparing two finished builds. writeUpdate insists on a
 * higher version, then has writeSet fill each of two folders with files and an update.dat that
 * lists path, hash and size. The update.dat at the top, which announces the version, is written
 * after both.
 */
#include "builder/UpdateSet.h"

#include <algorithm>

#include "codec/VersionFile.h"

namespace {
VersionFile versionOf(const disk::fs::path& build) {
  std::string file = disk::readText(build / "version.dat");
  return VersionFile::readHeader(Bytes(file.begin(), file.end()));
}

// Sounds and the font are read from the installation alone.
std::vector<std::string> updatableFiles(const disk::fs::path& build) {
  std::vector<std::string> paths;
  for (auto& entry : disk::fs::recursive_directory_iterator(build)) {
    // The generic form has forward slashes on every platform, which the prefix test below relies
    // on.
    std::string path = entry.path().lexically_relative(build).generic_string();
    if (entry.is_regular_file() && !path.starts_with('.') && !path.starts_with("mp3/") && path != "font.ttc")
      paths.push_back(path);
  }
  // Directory iteration has no fixed order; sorting makes the list repeatable.
  std::ranges::sort(paths);
  return paths;
}

// Without `base`, the whole build.
void writeSet(const disk::fs::path& build, const disk::fs::path* base, const disk::fs::path& set) {
  VersionFile list = versionOf(build);
  for (std::string path : updatableFiles(build)) {
    std::string content = disk::readText(build / path);
    if (base && disk::fs::exists(*base / path) && disk::readText(*base / path) == content) continue;
    disk::write(set / path, content);
    // `path` is a copy, changed only after the file is written under its real name. The list gets
    // entries such as "ui\a.bin?HASH&120".
    std::ranges::replace(path, '/', '\\');
    list.entries.push_back(path + "?" + disk::hash(content) + "&" + std::to_string(content.size()));
  }
  disk::write(set / "update.dat", list.list());
  std::printf("%s: %zu files\n", set.filename().c_str(), list.entries.size());
}
}  // namespace

void writeUpdate(const disk::fs::path& older, const disk::fs::path& newer, const disk::fs::path& out) {
  VersionFile from = versionOf(older), to = versionOf(newer);
  if (to.version <= from.version)
    throw std::runtime_error(to.text() + " is no later than " + from.text() + ": raise content/version.txt");
  // Going from version 7 to 8 compares the builds; from 7 to 9 there is no base, so this set is
  // complete as well.
  writeSet(newer, to.version == from.version + 1 ? &older : nullptr, out / "assets");
  writeSet(newer, nullptr, out / "assets_all");
  disk::write(out / "update.dat", to.header());  // last: from now on clients ask for the sets
}
