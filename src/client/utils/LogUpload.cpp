/*
 * Takes lines from the log, holds them until a user is known, then posts them under that user's
 * file name. `start` registers the receiver, `setUser` opens the gate, and `finish` waits for what
 * is still under way.
 */
#include "utils/LogUpload.h"

#include <fmt/format.h>

#include "base/EventLoop.h"
#include "base/Slots.h"
#include "base/Text.h"
#include "base/turnWhile.h"
#include "device/Http.h"
#include "utils/Settings.h"

namespace {
// The collector makes a path of it.
std::string safeFileName(std::string_view user) {
  constexpr size_t longestUser = 40;
  std::string name;
  // Any byte but an ASCII letter, digit or underscore becomes two hex digits: "a b" gives "a20b".
  for (unsigned char c : text::cut(user, 0, longestUser))
    name += c < 128 && (std::isalnum(c) || c == '_') ? std::string(1, c) : fmt::format("{:02X}", c);
  return name;
}
}  // namespace

void LogUpload::start() {
  if (!the<Settings>().logHost.empty()) the<Log>().handOverTo([this](const Log::Lines& lines) { collect(lines); });
}

void LogUpload::setUser(const std::string& user) {
  // Naming the same user again keeps the file; another user begins a new one. Text already
  // collected goes out with the next lines, not from here.
  if (user.empty() || user == user_) return;
  user_ = user;
  LocalDate now = EventLoop::current().clock.local();
  fileName_ = fmt::format("{}_{}-{}-{}_{}-{}-{}", safeFileName(user), now.year, now.month, now.day, now.hour,
                          now.minute, now.second);
}

void LogUpload::finish() {
  constexpr int longestWait = 500;  // ms
  turnWhile([this] { return !uploads_.empty(); }, longestWait);
}

void LogUpload::collect(const Log::Lines& lines) {
  for (const std::string& line : lines) collected_ += line;
  if (collected_.size() > mostBytes) {
    size_t from = collected_.size() - mostBytes;
    while (from < collected_.size() && (collected_[from] & 0xC0) == 0x80) from++;  // not within a character
    collected_.erase(0, from);
  }
  if (!fileName_.empty()) upload(std::exchange(collected_, ""));
}

void LogUpload::upload(const std::string& text) {
  constexpr size_t mostUploads = 200;  // a collector that never answers must not use up the program's sockets
  if (uploads_.size() == mostUploads) uploads_.pop_front();
  // A list, because the callback keeps an iterator to its own entry, which stays valid while other
  // entries come and go.
  auto upload = uploads_.emplace(uploads_.end());
  const std::string& host = the<Settings>().logHost;
  // A colon in the host counts as a port of its own; otherwise 8081 is used.
  std::string url = "http://" + host + (host.find(':') == std::string::npos ? ":8081/" : "/");
  http::post(url, {{"filename", fileName_}, {"content", text}}, *upload,
             [this, upload](const http::Response&) { uploads_.erase(upload); });
}
