/*
 * Makes only those files whose sources have changed since the last run. Files are queued with a
 * hash of their sources, and finish compares these hashes with the notes kept in .made, removes
 * what is no longer queued and runs the remaining makers in parallel. Everything must therefore be
 * added before finish, or its old file is deleted.
 */
#include "builder/Output.h"

#include <chrono>
#include <numeric>
#include <set>
#include <sstream>

#include "builder/Parallel.h"

Output::Output(disk::fs::path folder) : folder_(std::move(folder)), notes_(folder_ / ".made") {
  if (!disk::fs::exists(notes_)) return;
  std::istringstream lines(disk::readText(notes_));
  // The hash ends at the first space and the rest of the line is the path, so a path may contain
  // spaces.
  for (std::string hash, path; lines >> hash && std::getline(lines >> std::ws, path);) made_[path] = hash;
}

void Output::add(const std::string& path, std::string_view sources, std::function<Bytes()> make) {
  files_.push_back({path, disk::hash(sources), std::move(make)});
}

std::string Output::sources() const {
  std::set<std::string> sorted;  // folders are listed in any order
  for (const File& file : files_) sorted.insert(file.hash + file.path);
  return std::accumulate(sorted.begin(), sorted.end(), std::string());
}

void Output::finish() {
  auto start = std::chrono::steady_clock::now();
  std::set<std::string> wanted;
  std::vector<const File*> changed;
  for (const File& file : files_) {
    if (!wanted.insert(file.path).second) throw std::runtime_error("two sources make " + file.path);
    auto made = made_.find(file.path);
    if (made == made_.end() || made->second != file.hash || !disk::fs::exists(folder_ / file.path))
      changed.push_back(&file);
  }
  for (auto made = made_.begin(); made != made_.end();) {
    if (wanted.count(made->first)) {
      ++made;
    } else {
      disk::fs::remove(folder_ / made->first);
      made = made_.erase(made);
    }
  }
  auto note = [&] {
    std::string text;
    for (auto& [path, hash] : made_) text += hash + " " + path + "\n";
    disk::write(notes_, text);
  };
  std::mutex mutex;
  try {
    parallel(changed.size(), [&](size_t i) {
      const File& file = *changed[i];
      disk::write(folder_ / file.path, file.make());
      // Only the map needs the lock; making and writing run side by side. A file is noted after it
      // has been written.
      std::lock_guard lock(mutex);
      made_[file.path] = file.hash;
    });
  } catch (...) {
    // What was noted before a failure is kept, so the next run need not make it again.
    note();
    throw;
  }
  note();
  const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
  std::printf("%zu of %zu files made in %.1f s\n", changed.size(), files_.size(), seconds);
}
