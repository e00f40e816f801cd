/*
 * Leads one match from its announcement until the user leaves, and owns the packages, playback,
 * events and synchronising that work on it. `start` ends the running session and begins the new
 * one; the first parsed package then brings the loading screen, and a timer asks for the 3D
 * window. These steps hang on `scope`, so `end` can cut them off from any state. The room and the
 * id of the last finished match live outside the session, because later matches are checked
 * against them.
 */
#include "match/controllers/MatchSession.h"

#include "load/SoundUtil.h"
#include "model/AccountData.h"
#include "model/Dynamic.h"
#include "model/Room.h"
#include "quick/Session.h"
#include "quick/matchRoad.h"
#include "quick/prompts.h"
#include "quick/waiting.h"
#include "runtime/ModuleManager.h"
#include "utils/Log.h"

namespace match {
namespace {
struct Running : AccountData {
  Ref<MatchSession> session;
  // Kept outside the session, so it still answers `isOver` after that is gone.
  int64_t over = 0;  // a match that is behind him
  void resetAccount() override { over = 0; }
};
}  // namespace

Ref<MatchSession> MatchSession::current() { return the<Running>().session; }

Ref<MatchSession> MatchSession::loaded() {
  auto session = current();
  return session && session->parsed_.header ? session : nullptr;
}

bool MatchSession::isOver(int64_t matchId) {
  const auto& room = the<Room>().matchBasisInfo;
  // A room with the same id means that he has come back to the match, which then doesn't count as
  // over.
  bool joinedAgain = room && room->matchId == matchId;
  return matchId && matchId == the<Running>().over && !joinedAgain;
}

void MatchSession::start(const MatchVO& record) {
  Quick::stopAwaitingMatch();
  auto old = current();
  if (!MatchParse::accepts(record.matchPath)) {  // it can't be played, and ends no match that can
    Quick::hideWaiting();
    return old ? void() : Quick::matchEnd();
  }
  // Read before `old->end()`, which clears the room if it is the old session's or has the same
  // match id. The line after that puts it back when it belongs to the new record.
  auto room = the<Room>().matchBasisInfo;
  if (old) old->end();
  if (room && room->matchId == record.id) the<Room>().matchBasisInfo = room;  // he has joined the same match again
  auto session = the<Running>().session = make<MatchSession>(record);
  session->begin();
}

void MatchSession::onMatchRecord(MatchVO record) {
  if (!record.matchMode) record.matchMode = Const::MATCH_Record;
  start(record);
}

MatchSession::MatchSession(const MatchVO& record)
    : record(record), packages(parsed_, record.matchPath, isRecord()), room_(the<Room>().matchBasisInfo) {
  opponentLeft = room_ && room_->skipMatch;
}

void MatchSession::begin() {
  constexpr int mostSeconds = 60;
  constexpr double untilBusyMs = 2000;
  Quick::hideWaiting();
  Module::OpenModule("MatchWaitingModule");
  // `left` reaches 0 on the sixtieth tick, and only then does it matter whether playback has
  // started.
  auto count = [this, left = mostSeconds]() mutable {
    if (--left == 0 && !playback.started()) giveUp();
  };
  timers().every(1000, scope, count, mostSeconds);  // while the machine sleeps, nothing is loaded
  busyTimer_ = timers().after(untilBusyMs, scope, [] { Quick::showBusy(); });
  // Has to be set before the first `LoadGame`, since the parser calls it unchecked after each
  // package. Only the first call does anything: from then on there is a header to read.
  packages.onParsed = [this, first = true]() mutable {
    if (std::exchange(first, false)) beginLoading();
  };
  packages.LoadGame(record.matchPath);
}

void MatchSession::beginLoading() {
  timers().cancel(busyTimer_);
  Quick::hideBusy();
  the<SoundUtil>().changeGameMusic(EventLoop::current().random() < 0.5 ? SoundType::SOUND_CROWD1
                                                                       : SoundType::SOUND_CROWD2);
  changeSound(0, header().m101);
  openWindowSoon();
  Module::OpenModule("MatchLoadingModule");
}

void MatchSession::loadingShown() {
  // 0 means that the window has been asked for, or that loading hasn't begun. A late call then
  // doesn't ask for it a second time.
  if (windowTimer_) openWindowSoon();
}

void MatchSession::openWindowSoon() {
  constexpr double loadingShownMs = 3000;
  timers().cancel(windowTimer_);
  windowTimer_ = timers().after(loadingShownMs, scope, [this] {
    windowTimer_ = 0;
    // From here packages only queue up; `Playback::openingAnimationEnd` lets them through again.
    packages.stopParse = true;
    Module::SendNotification(MatchEvent::OPEN_WINDOW);
  });
}

void MatchSession::windowReady(Ref<MatchWindow> ready) {
  window = std::move(ready);
  Quick::hideWaiting();  // what he has asked for while it loaded doesn't hold it up
  the<Dynamic>().inMatch = true;
  Quick::logs("全部准备完成 进入比赛", Log::system);
  Module::OpenModule("MatchApproachModule", {{"hasLoadingBar", false}});
  changeSound(header().m101, header().m102);
}

bool MatchSession::isViewer() const {
  const auto& room = the<Room>().matchBasisInfo;
  // The present room decides. Once that is forgotten, the one that the session was entered from
  // still answers.
  return room ? room->isViewer : room_ && room_->isViewer;
}

// The server's word counts; without it, what the match screen showed when the match ended.
std::pair<int, int> MatchSession::finalScore() {
  return header().totalFrame ? std::pair{header().hostScore, header().awayScore} : playback.scoreAtEnd;
}

int MatchSession::goalDifference() {
  auto [home, away] = finalScore();
  // At 1:3 the away manager gets 2 and the home manager -2.
  return side() == 1 ? home - away : side() == 2 ? away - home : 0;
}

void MatchSession::onMatchTalk(const std::string& text, int side) {
  constexpr size_t mostWaiting = 200;
  if (the<Dynamic>().IsBarrageOpen && matchTalkArr.size() < mostWaiting) matchTalkArr.push_back({text, side});
}

void MatchSession::onServerEnd(int kind) {
  constexpr int lastMinute = 60;
  // An all-star match that he has given up goes on without him, and may end during the next one.
  if (kind == MatchTypeVO::ALLSTARTS_MATCH && parsed_.header && header().matchType != kind) return;
  // Comes before the checks below, as the server gives no more progress in any mode.
  synch.dispose();
  playback.isPlay = true;  // the signal to kick off may have been lost or refused, and none comes any more
  if (playback.mode() != Const::MATCH_Live || playback.isSkip || isLock) return;
  // With `FullFrames` at 5400 the lock comes up to frame 5339. In the last 60 frames the match
  // ends without it.
  if (playback.frameIndex() >= data().FullFrames - lastMinute) return;
  isLock = true;
  Quick::openPrompt("比赛即将结束，技能、阵型、战术、道具将被锁定", 0xFFFFFF, "left");
  Module::SendNotification(MatchEvent::LOCKED);
  Module::CloseModule("MatchTacticsModule");
  Quick::CloseOthersInMatch();
}

void MatchSession::changeSound(int stopped, int played) const {
  if (stopped) the<SoundUtil>().stopEffect(stopped);
  if (played) the<SoundUtil>().playEffect(played);
}

void MatchSession::markOver() const {
  // The id comes from the first package's path, and later calls of `isOver` are compared with it.
  the<Running>().over = packages.matchId();
  forgetRoom();
}

void MatchSession::giveUp() {
  leave();
  Quick::openPrompt("比赛数据未收到超过60秒，退出比赛", 0xFFFFFF, "left");
}

void MatchSession::leave() {
  end();
  the<LoginInfoCache>().commandMap = nullptr;  // what was asked before may get no answer any more
  Quick::matchEnd();
}

void MatchSession::end() {
  // Makes a second call harmless, for instance when a new match starts after this one has been
  // left.
  if (scope.ended()) return;
  // `self` keeps the session alive to the end of this method. Without it, letting go of the
  // running one could destroy the object whose members are used below.
  auto self = std::exchange(the<Running>().session, nullptr);
  // Has to come before `window` is dropped, because a running playback still calls it. If nothing
  // was played, `stop` returns before it touches the window.
  playback.stop();
  synch.dispose();
  packages.cancel();
  scope.end();
  for (ModuleName screen :
       std::initializer_list<ModuleName>{"MatchEndModule", "MatchTacticsModule", "MatchAdditionalModule", "MatchModule",
                                         "MatchApproachModule", "MatchLoadingModule", "MatchWaitingModule"})
    the<ModuleManager>().cancel(screen);
  window = nullptr;
  // Before the first package there is no header, and `header()` would throw.
  if (parsed_.header)
    for (int sound : {header().m101, header().m102, header().m103}) changeSound(sound, 0);
  the<SoundUtil>().removeDubMusic();
  Quick::hideBusy();
  Dynamic& dynamic = the<Dynamic>();
  dynamic.inMatch = dynamic.isHalfWayEnter = false;
  dynamic.matchMode = 0;
  forgetRoom();
  clearMemoryNotUI(0);
}

void MatchSession::forgetRoom() const {
  auto& room = the<Room>().matchBasisInfo;  // it may be the next match's by now
  // The same object or the same match id will do; a room of another match stays.
  if (room && (room == room_ || room->matchId == id())) room = nullptr;
}

}  // namespace match
