#pragma once
#include <array>
#include <deque>
#include <functional>
#include <string>
#include <vector>

#include "base/Scope.h"

// What the client tells about itself. A line goes two ways: into short channels that the log console shows, and into a
// buffer that is handed over for upload. No line holds a password, a token or an authentication code.
class Log {
 public:
  enum Level { normal, load, error, system, socket };  // also the channels; `normal` has the lines of all
  static constexpr size_t channelLines = 50;

  void add(const std::string& text, int level = normal, bool lineEnd = true, bool toFile = true);
  void write(const std::string& text, bool lineEnd = true);  // into the buffer only
  void flush();                                              // hands the buffer over at once

  const std::deque<std::string>& channel(int level) const { return channels_.at(level); }
  void clear(int level) { channels_.at(level).clear(); }  // what other channels have of it stays

  // Hears every line as it comes, once for its own channel and, unless that is `normal`, once more for `normal`. A text
  // may have colour markup.
  void listen(Scope& scope, std::function<void(const std::string& text, int channel)> listener);

  using Lines = std::vector<std::string>;
  void handOverTo(std::function<void(Lines)> receiver) { receiver_ = std::move(receiver); }

 private:
  void addToChannel(const std::string& text, int level);

  std::array<std::deque<std::string>, 5> channels_;
  std::vector<Callback<const std::string&, int>> listeners_;
  Lines buffer_;
  bool started_ = false;
  std::function<void(Lines)> receiver_;
};

namespace Quick {
void logs(const std::string& text, int level = Log::normal, bool lineEnd = true, bool toFile = true);
std::string GetLogTime();  // 9:5:7:42
}  // namespace Quick
