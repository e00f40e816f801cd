#pragma once
#include <list>

#include "utils/Log.h"

// Sends the log to the collector of the setting `logHost`, into a file named after the user; without one it collects
// nothing. An upload that fails is lost.
class LogUpload {
 public:
  static constexpr size_t mostBytes = 1 << 20;  // that wait for a user: the newest

  void start();
  void setUser(const std::string& user);  // nothing is sent before there is one
  void finish();                          // once the loop has stopped: gives the last uploads a moment to go out

 private:
  void collect(const Log::Lines& lines);
  void upload(const std::string& text);

  std::string user_, fileName_, collected_;
  std::list<Scope> uploads_;
};
