/*
 * Queues package paths by index and adds them to the match strictly in turn. A path goes from
 * `LoadGame` into `queue_`, `requestNextPackage` takes out the one at `next_`, and `loaded` parses
 * it, moves `next_` on and sets a timer for the following one. A gap or a failure leads to a
 * request to the server instead. `busy_` keeps it to one load at a time, and `stopParse` holds the
 * queue without losing what arrives.
 */
#include "match/controllers/MatchParse.h"

#include "base/FormatError.h"
#include "load/LoadItem.h"
#include "match/models/framesText.h"
#include "model/Cmd.h"
#include "socket/GameSocket.h"
#include "utils/Log.h"

namespace match {

// The first path settles both the match and the index to begin with; packages below that index are
// never loaded.
MatchParse::MatchParse(ParsedMatch& match, std::string_view firstPath, bool recorded)
    : match_(match),
      matchId_(packageName(firstPath).matchId),
      recorded_(recorded),
      next_(packageName(firstPath).index) {}

bool MatchParse::accepts(const std::string& path) {
  if (isPackagePath(path)) return true;
  Quick::logs("real_比赛数据路径[" + path + "]获取不到...", Log::error);
  return false;
}

void MatchParse::LoadGame(const std::string& path) {
  constexpr size_t mostQueued = 1000;
  if (!accepts(path)) return;
  PackageName name = packageName(path);
  if (name.matchId != matchId_ || queue_.size() >= mostQueued) return;
  // An index that is queued already keeps its first path, and the duplicate starts nothing.
  if (queue_.emplace(name.index, path).second) requestNextPackage();
}

void MatchParse::requestNextPackage() {
  if (stopParse || busy_) return;
  // With `next_` at 5 and 3, 5 and 7 queued, 3 is dropped, 5 is loaded and 7 waits. With only 7
  // queued, 5 is asked for.
  queue_.erase(queue_.begin(), queue_.lower_bound(next_));
  if (auto due = queue_.extract(next_)) return load(due.mapped());
  if (!queue_.empty()) askFor(next_);
  std::exchange(done_, {})();
}

void MatchParse::load(const std::string& path) {
  busy_ = true;
  Quick::logs("数据包加载前:" + path.substr(path.rfind('/') + 1) + ",", Log::system);
  loadItem(path, scope_, [=, this](const LoadItem& item) { loaded(path, item.bytes.get(), item.error); },
           {.maxBytes = largestPackage});
}

void MatchParse::loaded(const std::string& path, const Bytes* archive, const std::string& error) {
  constexpr double pauseMs = 3000;      // spreads out a backlog, and retries
  constexpr int mostOverdueCalls = 40;  // then it is broken for good, and the end screen may stay open for hours
  busy_ = false;
  try {
    if (!archive || !error.empty()) throw FormatError(error);
    addPackage(match_, path, *archive, recorded_);
  } catch (const FormatError& failure) {
    Quick::logs(std::string("777数据包加载出错 ") + failure.what(), Log::error);
    // Needs `busy_` to be false by now, or it would return at once. The failed path has left the
    // queue, so the retry has to go through `LoadGame` again.
    getLostMatch();
    timers().cancel(retry_);
    if (overdueCalls_ < mostOverdueCalls) retry_ = timers().after(pauseMs, scope_, [this, path] { LoadGame(path); });
    return std::exchange(done_, {})();
  }
  next_++;
  // While somebody waits for `done_`, the backlog is parsed without a pause.
  timers().after(done_ ? 0 : pauseMs, scope_, [this] { requestNextPackage(); });
  onParsed();
}

void MatchParse::getLostMatch() {
  constexpr int callsPerRequest = 7;
  if (busy_) return;
  if (queue_.contains(next_)) return requestNextPackage();
  // The count belongs to one index and starts again with the next. Calls 1, 8 and 15 for the same
  // index send a request.
  if (std::exchange(overdue_, next_) != next_) overdueCalls_ = 0;
  if (overdueCalls_++ % callsPerRequest == 0) askFor(next_);
}

void MatchParse::askFor(int index) {
  asked_ = index;
  if (the<GameSocket>().connected())
    the<GameSocket>().sendData(Cmd::MATCH_LOST_MATCH_REC, Value::list({matchId_, index, 0}));
}

void MatchParse::goOnParsePackage(Callback<> done) {
  stopParse = false;
  done_ = std::move(done);
  requestNextPackage();
}

}  // namespace match
