#pragma once
#include "base/Timers.h"
#include "base/Value.h"

namespace match {
class MatchSession;

// Keeps a live match in step with the server: asks how far it is, and jumps there when playback has fallen far behind.
class MatchSynchUtils {
 public:
  explicit MatchSynchUtils(MatchSession& session);

  void start();  // does nothing once it is disposed
  void stop() { timer_.stop(); }
  void dispose();
  void onMatchSynch(const Value& progress);  // [match id, ended, server frame], or null

 private:
  MatchSession& session_;
  Timer timer_{5000};
  bool disposed_ = false;
};

}  // namespace match
