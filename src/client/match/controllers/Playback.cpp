/*
 * Plays the frames of a match and hands what they show to the 3D window and the screens. The live
 * match, a replay and a highlight each set the mode and then go through `playFrom`, which opens a
 * fresh `running_` scope; after the opening, `FrameHandler` runs in that scope until `stop` drops
 * it. `frame_` is the frame whose turn it is, `played_` the one shown last. If a frame's data is
 * missing, `starve` counts the calls, asks for the package and finally gives the match up.
 */
#include "match/controllers/Playback.h"

#include "device/Window.h"
#include "load/SoundUtil.h"
#include "match/controllers/MatchSession.h"
#include "match/models/clock.h"
#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "model/table/MatchTypeVO.h"
#include "quick/guide.h"
#include "quick/matchRoad.h"
#include "quick/prompts.h"
#include "quick/waiting.h"
#include "runtime/SceneFrame.h"
#include "sdk/extensions.h"
#include "utils/Log.h"
#include "utils/WorldFrame.h"

namespace match {
namespace {
// Counted in calls of `FrameHandler` that find no data, not in frames of the match.
constexpr int framesUntilAsking = 60, framesUntilLeaving = 1800;  // without data
constexpr int highlightFrameRate = 25;

void setFrameRate(int perSecond) {
  if (Window* window = Engine::current().window()) window->setFrameRate(perSecond);
}
}  // namespace

// Uses `played_`, because `frame_` has moved on to the next frame once `advance` is through.
const MatchFrameInfo* Playback::currFrame() const { return session_.data().getFrameInfoByFrame(played_); }
const MatchPlayersInfo* Playback::players() const { return session_.data().getPlayersByFrame(frame_); }

void Playback::matchRun() {
  if (started()) return;
  const MatchDataInfo& data = session_.data();
  Dynamic& dynamic = the<Dynamic>();
  dynamic.whichWay = dynamic.managerId == data.HomeTeamManager ? 1 : dynamic.managerId == data.AwayTeamManager ? 2 : 0;
  // Needs at least one parsed frame. A record that asks for an earlier frame than the first one
  // begins with the first.
  int start = std::max(session_.record.playFrame, data.Frames.front().FrameIndex);
  // In spite of the name, these are the ranges to be shown. "1~100；500~600" plays up to 100 and
  // goes on at 500; with a start at 300 the first range is left out, as it ends before that.
  if (const std::string& ranges = the<GuideProgress>().skipFrame; !ranges.empty()) {
    Quick::logs("新手 skipFrames: " + ranges);
    for (const std::string& range : text::split(ranges, "；")) {
      auto ends = text::split(range, "~");
      Range shown{number::toInt(ends.front()), number::toInt(ends.back())};
      if (shown.end >= start) skipRanges_.push_back(shown);
    }
  }
  // Comes before `playFrom`, which picks the walk-out by the mode.
  setMatchMode(session_.isRecord() ? Const::MATCH_Record : Const::MATCH_Live);
  Module::SendNotification(MatchEvent::MATCH_START);
  playFrom(start);
}

void Playback::setMatchMode(int mode) {
  the<Dynamic>().matchMode = mode_ = mode;
  Module::SendNotification(MatchEvent::MODE_SET, mode);
}

// Frames announce changes only, and those before the first goal have no score.
void Playback::forgetPlayed() {
  announcer_ = {};
  session_.events.restart();
  redScore = blueScore = 0;
  Module::SendNotification(MatchEvent::OUTPUT_SCORE);
}

void Playback::onReplayGame() {
  session_.window->setRender3D(true);
  isSkip = false;
  Module::CloseModule("MatchEndModule");
  forgetPlayed();
  setMatchMode(Const::MATCH_Replay);
  playFrom(session_.data().Frames.front().FrameIndex);
  session_.packages.goOnParsePackage();
}

void Playback::playGreatShot(const MatchGreatShotsVo& shot) {
  const MatchDataInfo& data = session_.data();
  hideScene();
  session_.window->setRender3D(true);
  forgetPlayed();
  setMatchMode(Const::MATCH_GreatShots_On_Over);
  playFrom(std::max(shot.startFrame, data.Frames.front().FrameIndex));
  // Set after `playFrom`, whose `stop` would put it back to 0 and undo the frame rate. An
  // `endFrame` of 500 with parsed frames up to 450 ends the highlight at 450.
  greatShotEndFrame_ = std::min({shot.endFrame + 1, data.FullFrames, data.Frames.back().FrameIndex});
  setFrameRate(highlightFrameRate);
  session_.window->beginHighlight(shot.cameraRange);
}

void Playback::endGreatShot() {
  // Also restores the usual frame rate, as `greatShotEndFrame_` is still set.
  stop();
  session_.window->endHighlight();
  session_.window->setRender3D(false);
  Module::SendNotification(MatchEvent::SHOW_LAYOUT, false);
  Module::SendNotification(MatchEvent::GREATSHOTS_END);
}

void Playback::playFrom(int frame) {
  constexpr int lastSecond = 30;
  // Drops the former run's scope first, so two frame handlers never run side by side.
  stop();
  running_ = std::make_unique<Scope>();
  const MatchVSInfo& header = session_.header();
  Module::SendNotification(MatchEvent::OUTPUT_POWER, {number::wrapToInt(header.homeOriginalTeamPower),
                                                      number::wrapToInt(header.awayOriginalTeamPower), false});
  int fullFrames = session_.data().FullFrames;
  // With 5400 full frames, 6000 becomes 5370 and 0 becomes 1, while 5400 stays as it is.
  frame_ = std::max(1, frame > fullFrames ? fullFrames - lastSecond : frame);
  if (const MatchPlayersInfo* list = players()) {
    session_.window->setTeamStyle(*list);
    session_.window->setTeamPlayerText(*list);
  }
  // Only a live match or a recording that begins at frame 1 has the walk-out. The others go
  // straight to play.
  if (frame_ != 1 || (mode_ != Const::MATCH_Live && mode_ != Const::MATCH_Record)) return openingAnimationEnd(false);
  session_.changeSound(header.m102, header.m103);
  // The callback is bound to this run: if playback stops during the walk-out, play doesn't begin
  // afterwards.
  session_.window->openingAnimation({*running_, [this] { openingAnimationEnd(true); }});
}

void Playback::openingAnimationEnd(bool fromKickOff) {
  session_.window->beginPlay();
  if (mode_ != Const::MATCH_GreatShots_On_Over) session_.packages.goOnParsePackage();
  bool waitsForServer = fromKickOff && mode_ == Const::MATCH_Live && !Quick::isSingle() &&
                        session_.header().matchType != MatchTypeVO::GUESS_MATCH;
  // Without this, `FrameHandler` plays frame 1 and then holds at frame 2 until the signal sets
  // `isPlay`.
  if (!waitsForServer) isPlay = true;
  if (!isPlay) awaitKickOff();
  the<WorldFrame>().addEnterFrame("MatchUPdate", *running_, [this] {
    auto kept = session_.shared_from_this();  // a frame may end the session
    FrameHandler();
  });
  Module::SendNotification(MatchEvent::OPENING_ANIMATION_END);
}

// Either message may get lost with the connection.
void Playback::awaitKickOff() {
  constexpr double againMs = 10'000;
  the<GameSocket>().sendData(Cmd::RESOURCE_LOADED);
  timers().every(againMs, *running_, [this] {
    if (!isPlay && frame_ <= 2 && the<GameSocket>().connected()) the<GameSocket>().sendData(Cmd::RESOURCE_LOADED);
  });
}

void Playback::stop() {
  if (std::exchange(greatShotEndFrame_, 0)) setFrameRate(the<Dynamic>().frameRate);
  // When nothing runs it ends here, before the window is used. That lets `MatchSession::end` call
  // it while there is no window yet.
  if (!std::exchange(running_, nullptr)) return;
  endStarving();
  session_.synch.stop();
  session_.window->interrupt();
  session_.window->animate(false);
}

void Playback::matchEnd() {
  stop();
  the<CurrentMatch>().matchEnd = true;
  session_.markOver();
  the<LoginInfoCache>().commandMap = nullptr;  // what was asked before may get no answer any more
  // A highlight has counted its own score from 0, which must not replace the result of the match.
  if (mode_ != Const::MATCH_GreatShots_On_Over) scoreAtEnd = {redScore, blueScore};
  Module::SendNotification(MatchEvent::MATCH_OVER);
  Module::OpenModule("MatchEndModule");
  Module::CloseModule("MatchTacticsModule");
  Quick::CloseOthersInMatch();
}

void Playback::jumpTo(int frame) {
  // The frame isn't played here; the next call of `FrameHandler` does that.
  frame_ = frame;
  session_.window->jumped();
  if (const MatchPlayersInfo* list = players()) session_.window->setTeamPlayerText(*list);
}

void Playback::cancelMatchFrame(int celebrationFrame, int skippedFrames) const {
  if (mode_ == Const::MATCH_Live && session_.header().matchType == MatchTypeVO::COACH_MATCH)
    the<GameSocket>().sendData(Cmd::MATCH_CANCEL_FRAME, Value::list({session_.id(), celebrationFrame, skippedFrames}));
}

void Playback::FrameHandler() {
  bool live = mode_ == Const::MATCH_Live;
  if (live && isSkip) return matchEnd();
  if (live && isPlay && !Quick::isSingle()) session_.synch.start();
  if (!isPlay && frame_ == 2) return session_.window->animate(false);
  // A count above 1 means that somebody else holds a copy. This returns without a word to the
  // window, so its animation stays as it was, whereas `stop_` and `isPause` halt it as well.
  if (cheer_.use_count() > 1) return;
  if (isPause || stop_.use_count() > 1) return session_.window->animate(false);
  // True only if the frame has changed since the last call, so the figures stand still while data
  // is missing.
  session_.window->animate(std::exchange(lastFrame_, frame_) != frame_);
  const MatchFrameInfo* frame = session_.data().getFrameInfoByFrame(frame_);
  if (!frame) return starve();
  endStarving();
  play(*frame);
  // Whoever hears of the frame may have stopped playback. `running_` is empty then, and `frame_`
  // must stay where it is.
  if (running_) advance();
}

void Playback::play(const MatchFrameInfo& frame) {
  // Set before anything else, since `InMatchEvents::charge` reads this frame through `currFrame`
  // when a stored event is played below.
  played_ = frame_;
  if (frame.changeType > 0) onChangeTactics();
  session_.window->move(frame, session_.data().getFrameInfoByFrame(frame_ + 1));
  showTime(frame_, false);
  announce(frame);
  session_.window->playSpecialFrame(frame);
  Module::SendNotification(MatchEvent::FRAME_PLAYED);
  session_.events.playFrame(frame);
}

void Playback::showTime(int frame, bool everySecond) const {
  std::string time = outPutTime(frame, session_.data(), !everySecond);
  if (!time.empty()) Module::SendNotification(MatchEvent::OUTPUT_TIME, time);
}

void Playback::announce(const MatchFrameInfo& frame) {
  if (const MatchScoreInfo* score = announcer_.newScore(frame, session_.data())) {
    redScore = score->HomeTeamGoals;
    blueScore = score->AwayTeamGoals;
    Module::SendNotification(MatchEvent::OUTPUT_SCORE);
  }
  const MatchCommentInfo* caption = announcer_.newCaption(frame, session_.data());
  if (!caption) return;
  // The exchange returns the former caption's sound, so with 12 before and 15 now, 12 is stopped
  // and 15 played. A caption without a sound lets the former one play on.
  if (caption->sound) session_.changeSound(std::exchange(lastSoundId_, caption->sound), caption->sound);
  if (mode_ == Const::MATCH_Live && vibrates(*caption, the<Dynamic>().whichWay)) VibrateUtil::vibrate();
}

void Playback::onChangeTactics() {
  const MatchPlayersInfo* list = players();
  if (!list) return;
  session_.window->setTeamStyle(*list);  // a replay shows no substitutions, and live one may have been lost
  session_.window->setTeamPlayerText(*list);
  if (mode_ != Const::MATCH_Live || list->tips.empty()) return;
  auto tips = text::split(list->tips, ";");
  // "a;b;c" is cut to "a；b", and goes out as a line of the home side.
  if (tips.size() > 2) tips.resize(2);
  session_.onMatchTalk(text::join(tips, "；"), 1);
}

void Playback::advance() {
  // Comes first, so a highlight's last frame is shown and `frame_` doesn't run past it.
  if (greatShotEndFrame_ && frame_ >= greatShotEndFrame_) return endGreatShot();
  if (!skipRanges_.empty() && skipRanges_.front().end == frame_) {
    // With 1 to 100 and 500 to 600 left, frame 100 drops the first range and jumps to 500. After
    // the last range play simply goes on frame by frame.
    skipRanges_.pop_front();
    if (!skipRanges_.empty()) {
      auto [start, end] = skipRanges_.front();
      Quick::logs("新手 开始跳帧: " + std::to_string(start) + ", 下次跳帧：" + std::to_string(end));
      return jumpTo(start);
    }
  }
  frame_++;
  const MatchFrameInfo& last = session_.data().Frames.back();
  bool jumps = isSkip && (mode_ == Const::MATCH_Replay || mode_ == Const::MATCH_Record);
  // A skip waits until the frame that ends the match is parsed. With that at 5400, a skip at 900
  // leads there at once, and the next call plays it; until then frames go by one at a time.
  if (!jumps || last.SpecialFrame != Const::MATCH_ALL_MATCH_END || frame_ >= last.FrameIndex) return;
  frame_ = last.FrameIndex;
  showTime(frame_, true);
}

void Playback::starve() {
  // The server has marked the match as skipped: what follows is held back until its answer lets him go, or is lost.
  if (session_.packages.stopParse) {
    // Nothing is counted during this wait, so it can't lead to `giveUp`.
    if (Quick::isWaiting()) return;
    session_.packages.goOnParsePackage();
  }
  if (++starvedFrames_ == framesUntilLeaving) return session_.giveUp();
  if (starvedFrames_ == framesUntilAsking) Quick::showBusy();
  // `getLostMatch` sends only at every seventh call after the first. If nothing else calls it,
  // requests go out at 60, 480, 900 and so on, until 1800 ends the match.
  if (starvedFrames_ % framesUntilAsking == 0) session_.packages.getLostMatch();
}

void Playback::endStarving() {
  // The busy sign was shown only if the count got to 60, so a gap of 59 calls leaves it alone.
  if (std::exchange(starvedFrames_, 0) >= framesUntilAsking) Quick::hideBusy();
}

}  // namespace match
