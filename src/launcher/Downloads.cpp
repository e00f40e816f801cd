#include "launcher/Downloads.h"

#include <algorithm>

#include "device/Files.h"

Downloads::Downloads(const UpdateFolder& folder)
    : assets_(folder.path() + "/assets"), fetching_(folder.path() + "/fetching"), whole_(folder.path() + "/fetched") {}

void Downloads::discardFetched() { files::remove(fetching_); }

void Downloads::putInPlace(const std::vector<std::string>& set) {
  if (set.empty()) return;
  for (const std::string& file : set) files::sync(fetching(file));  // throws for a missing one
  files::move(fetching_, whole_);
  moveIn();
}

// The version is moved in last.
bool Downloads::areOurs() const {
  return !files::exists(assets_) || files::exists(assets_ + "/version.dat") || files::exists(whole_);
}

void Downloads::recover() {
  if (files::exists(whole_)) moveIn();
  discardFetched();
}

void Downloads::moveIn() try {
  auto paths = files::list(whole_);
  std::ranges::partition(paths, [](const std::string& path) { return path != "version.dat"; });
  for (const std::string& path : paths) files::move(whole_ + "/" + path, assets_ + "/" + path);
  files::remove(whole_);
} catch (const std::exception&) {
  wipe();
  throw;
}

// Only what updates have made: on a desktop the folder may hold things of the user's too. What is half deleted lies
// under the name of an unfinished download, which never counts.
void Downloads::wipe() {
  for (const std::string& folder : {whole_, assets_}) {
    discardFetched();
    if (files::exists(folder)) files::move(folder, fetching_);
  }
  discardFetched();
}
