#pragma once
#include <map>

#include "base/Timers.h"
#include "match/models/package.h"

namespace match {

// Fetches the packages of one match and adds them to it in their order, one at a time. One that comes ahead of its turn
// waits, and the missing one is asked for.
class MatchParse {
 public:
  MatchParse(ParsedMatch& match, std::string_view firstPath, bool recorded);

  bool stopParse = false;          // packages only queue up
  std::function<void()> onParsed;  // the match has grown

  int64_t matchId() const { return matchId_; }
  static bool accepts(const std::string& path);  // logs an error when it doesn't
  bool missesPackage() const { return asked_ == next_ && !busy_ && !queue_.contains(next_); }  // and has asked for it
  void LoadGame(const std::string& path);
  void requestNextPackage();
  void getLostMatch();  // the next package is overdue; asks the server at the first call and at every seventh after it
  void goOnParsePackage(Callback<> done = {});  // ends a stop; `done` when nothing that has come is left to parse
  void cancel() { scope_.end(); }

 private:
  void load(const std::string& path);
  void loaded(const std::string& path, const Bytes* archive, const std::string& error);
  void askFor(int index);

  ParsedMatch& match_;
  const int64_t matchId_;
  const bool recorded_;
  int next_;                          // the index whose turn it is
  std::map<int, std::string> queue_;  // paths by index
  bool busy_ = false;
  std::optional<int> asked_;
  int overdue_ = 0, overdueCalls_ = 0;
  TimerId retry_ = 0;
  Callback<> done_;
  Scope scope_;
};

}  // namespace match
