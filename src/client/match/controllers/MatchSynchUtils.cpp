/*
 * Asks the server at each tick of a timer how far the live match is, and moves playback forward if
 * it lags too much. `start` may be called on every frame, as it does nothing while the timer runs.
 * After `stop` it can start again, after `dispose` it can't.
 */
#include "match/controllers/MatchSynchUtils.h"

#include "match/controllers/MatchSession.h"
#include "model/Cmd.h"
#include "socket/GameSocket.h"
#include "utils/Log.h"

namespace match {

MatchSynchUtils::MatchSynchUtils(MatchSession& session) : session_(session) {
  timer_.onTick([this] {
    if (the<GameSocket>().connected()) the<GameSocket>().sendData(Cmd::MATCH_SYNCH, session_.id());
  });
}

void MatchSynchUtils::start() {
  if (disposed_ || timer_.running() || session_.header().showGuess()) return;
  Quick::logs("开始同步");
  timer_.start();
}

void MatchSynchUtils::dispose() {
  stop();
  if (!std::exchange(disposed_, true)) Quick::logs("停止同步");
}

void MatchSynchUtils::onMatchSynch(const Value& progress) {
  constexpr int SYNCH_SKIPFRAME = 300;
  if (!timer_.running()) return;  // a late answer must not move a replay
  if (progress.isNull()) {
    Quick::logs("onMatchSynch is NULL", Log::error);
    return dispose();
  }
  if (progress[0].toInt64() != session_.id()) return;
  bool ended = progress[1].toBool();
  // Capped, so a jump never leads past the last frame of the match.
  int server = std::min(getRealFrames(progress[2].toInt()), session_.data().FullFrames);
  // With the client at 1000, a server at 1300 gives 300 and a jump, one at 1299 doesn't. A client
  // that is ahead gets a negative number and is never moved back. An ended match counts as 0
  // behind.
  int client = ended ? 0 : session_.playback.frameIndex(), behind = ended ? 0 : server - client;
  bool jumps = behind >= SYNCH_SKIPFRAME;
  if (jumps) session_.playback.jumpTo(server);
  Quick::logs("进度: 服务端:" + std::to_string(server) + "客户端:" + std::to_string(client) + "差值:" +
              std::to_string(behind) + " 跳帧:" + Value(jumps).toText() + "比赛结束:" + Value(ended).toText());
}

}  // namespace match
