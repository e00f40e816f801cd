/*
 * Spreads each log line over the channels with their listeners and, stripped of colour, over the
 * upload buffer. `write` fills that buffer and `flush` passes it to the receiver, if there is one.
 */
#include "utils/Log.h"

#include "base/Errors.h"
#include "base/EventLoop.h"
#include "base/Slots.h"
#include "utils/Settings.h"

namespace {
constexpr size_t gathered = 29;   // at the start; after them every line is handed over by itself
constexpr size_t waiting = 1000;  // kept, the newest of them, while nobody takes them

std::string withoutColour(const std::string& text) {
  // `<font color="red">lost</font>` becomes "lost"; text without a complete pair stays as it is.
  size_t open = text.find('>'), close = text.find("</font>");
  if (open == std::string::npos || close == std::string::npos || open > close) return text;
  return text.substr(open + 1, close - open - 1);
}
}  // namespace

void Log::add(const std::string& text, int level, bool lineEnd, bool toFile) {
  // A level outside the enum reaches no channel, but its text still goes on to the buffer or to
  // standard error.
  if (level >= normal && level <= socket) {
    addToChannel(text, level);
    if (level != normal) addToChannel(text, normal);
  }
  std::string plain = withoutColour(text);
  if (toFile)
    write(plain, lineEnd);
  else if (the<Settings>().test >= 2)
    debugLine(plain);
}

void Log::addToChannel(const std::string& text, int level) {
  auto& lines = channels_[level];
  lines.push_back(text);
  if (lines.size() > channelLines) lines.pop_front();
  for (size_t i = 0; i < listeners_.size(); i++) {
    // The copy and the index keep the loop valid when a listener registers another one and the
    // vector moves.
    auto listener = listeners_[i];
    listener(text, level);
  }
}

void Log::listen(Scope& scope, std::function<void(const std::string&, int)> listener) {
  std::erase_if(listeners_, [](const auto& known) { return !known; });
  listeners_.emplace_back(scope, std::move(listener));
}

void Log::write(const std::string& text, bool lineEnd) {
  if (the<Settings>().test >= 2) debugLine(text);
  buffer_.push_back(lineEnd ? Quick::GetLogTime() + " " + text + "\n" : text);
  if (started_) flush();
  // Tested after the flush, so the 29th line just sets the flag and the 30th hands over all 30
  // together.
  if (buffer_.size() >= gathered) started_ = true;
}

void Log::flush() {
  // The buffer is emptied before the receiver runs, so lines logged meanwhile start a new one.
  if (receiver_ && !buffer_.empty()) receiver_(std::exchange(buffer_, {}));
  if (buffer_.size() > waiting) buffer_.erase(buffer_.begin(), buffer_.end() - waiting);
}

void Quick::logs(const std::string& text, int level, bool lineEnd, bool toFile) {
  the<Log>().add(text, level, lineEnd, toFile);
}

std::string Quick::GetLogTime() {
  LocalDate now = EventLoop::current().clock.local();
  return std::to_string(now.hour) + ":" + std::to_string(now.minute) + ":" + std::to_string(now.second) + ":" +
         std::to_string(now.ms);
}
