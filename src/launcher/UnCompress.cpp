/*
 * Works as a chain of callbacks: the list update.dat is fetched first, then file after file is
 * fetched, checked and written beside the installed ones, and at the end the set is put in place.
 * Each arrival and each finished write runs inside attempt(), which turns an exception into one
 * `failed` report; as next() isn't reached then, the chain stops there.
 */
#include "launcher/UnCompress.h"

#include <algorithm>

#include "base/FormatError.h"
#include "base/Text.h"
#include "codec/VersionFile.h"
#include "device/Files.h"
#include "device/Http.h"
#include "launcher/checkContent.h"
#include "utils/Log.h"

UnCompress::UnCompress(std::string set, UpdateReport::Listener report)
    : set_(std::move(set)), report_(std::move(report)) {
  fetch("update.dat", &UnCompress::takeList);
}

void UnCompress::fetch(const std::string& path, void (UnCompress::*take)(const LoadItem&)) {
  auto progress = [this](double ratio) { report_({UpdateReport::downloading, ratio, taken_, paths_.size()}); };
  auto arrived = [this, take](const LoadItem& item) {
    attempt([&] {
      if (!item.bytes) throw std::runtime_error(item.versionUrl + ": " + item.error);
      (this->*take)(item);
    });
  };
  progress(0);
  // The slashes are put back after encoding, so that "module/a.bxa" is asked for as a path and not
  // as "module%2Fa.bxa".
  loadItem(set_ + text::replaceAll(http::encode(path), "%2F", "/"), scope_, arrived, {.progress = progress});
}

void UnCompress::takeList(const LoadItem& list) {
  for (const std::string& entry : VersionFile::readList(*list.bytes).entries) {
    // An entry such as "module\a.png?12" becomes "module/a.png"; one without a question mark is
    // taken whole.
    std::string path = text::replaceAll(entry.substr(0, entry.find('?')), "\\", "/");
    if (!UpdateFolder::staysInside(path)) throw FormatError("the list names a file outside of the update folder");
    paths_.push_back(path);
  }
  // Waits until the whole list has been accepted, and comes before the first write, so that no
  // leftover of an earlier attempt mixes with this set.
  downloads_.discardFetched();
  if (!std::ranges::count(paths_, "version.dat"))  // the old one counts on, and tells that the folder is ours
    files::write(downloads_.fetching("version.dat"),
                 files::readText(UpdateFolder::ofProgram().find("assets/version.dat")));
  next();
}

void UnCompress::takeFile(const LoadItem& file) {
  // next() has already counted this file: during the first one taken_ is 1 and the path is
  // paths_[0]. The reports therefore count from 1.
  const std::string& path = paths_[taken_ - 1];
  checkContent(path, *file.bytes);
  auto progress = [this](int64_t done, int64_t total) {
    report_({UpdateReport::writing, double(done) / total, taken_, paths_.size()});
  };
  auto written = [this](const std::string& error) {
    // The write ends after the attempt() around takeFile has returned, so its result needs one of
    // its own.
    attempt([&] { error.empty() ? next() : throw std::runtime_error(error); });
  };
  progress(0, 1);
  files::save(downloads_.fetching(path), file.bytes, scope_, written, progress);
}

void UnCompress::next() {
  if (taken_ < paths_.size()) return fetch(paths_[taken_++], &UnCompress::takeFile);
  // `done` is reported only if this returns; an exception goes to attempt() and becomes `failed`.
  // An empty list comes here directly.
  downloads_.putInPlace(paths_);
  report_({UpdateReport::done, 1});
}

// What has been fetched before a failure is discarded by the next start.
void UnCompress::attempt(const std::function<void()>& step) try { step(); } catch (const std::exception& error) {
  Quick::logs(std::string("the update has stopped: ") + error.what(), Log::load);
  report_({UpdateReport::downloading, UpdateReport::failed});
}
