#pragma once
#include <deque>

#include "base/Scope.h"
#include "match/models/Announcer.h"

namespace match {
class MatchSession;

// Plays one frame of the match for each frame that is drawn: live, recorded, as a replay or as a highlight.
class Playback {
 public:
  explicit Playback(MatchSession& session) : session_(session) {}

  bool isPlay = false;              // the server lets a live match go on beyond its first frame
  bool isPause = false;             // by the tutorial or a developer
  bool isSkip = false;              // a live match ends now; the others jump to the final whistle once they have it
  int redScore = 0, blueScore = 0;  // as shown: a highlight has those of its time
  std::pair<int, int> scoreAtEnd;   // the two when the match ended

  bool started() const { return mode_ != 0; }
  bool running() const { return running_ != nullptr; }
  int mode() const { return mode_; }         // one of Const::MATCH_…
  int frameIndex() const { return frame_; }  // the next to be played; during a frame's notifications that one
  const MatchFrameInfo* currFrame() const;   // the last that was played; null before the first
  const MatchPlayersInfo* players() const;   // in force; null when the match names none

  // No frame is played while anybody keeps a hold.
  using Hold = Ref<void>;
  [[nodiscard]] Hold stopFrame() const { return stop_; }        // the players freeze
  [[nodiscard]] Hold stopCheerFrame() const { return cheer_; }  // they are left to the holder

  void matchRun();
  void onReplayGame();
  void playGreatShot(const MatchGreatShotsVo& shot);
  void playFrom(int frame);  // in the same mode
  void jumpTo(int frame);    // without a new start
  void stop();
  void matchEnd();                                                       // stops, and opens the end screen
  void cancelMatchFrame(int celebrationFrame, int skippedFrames) const;  // the user has cut a celebration short

 private:
  struct Range {
    int start, end;
  };
  void setMatchMode(int mode);
  void forgetPlayed();
  void openingAnimationEnd(bool fromKickOff);
  void awaitKickOff();
  void FrameHandler();
  void play(const MatchFrameInfo& frame);
  void announce(const MatchFrameInfo& frame);
  void onChangeTactics();
  void advance();
  void starve();
  void endStarving();
  void endGreatShot();
  void showTime(int frame, bool everySecond) const;

  MatchSession& session_;
  int mode_ = 0, frame_ = 0, lastFrame_ = 0, played_ = 0;
  int starvedFrames_ = 0;  // in a row
  int greatShotEndFrame_ = 0;
  int lastSoundId_ = 0;
  std::deque<Range> skipRanges_;  // all that the tutorial shows of its match, from the running one on
  Announcer announcer_;
  Hold stop_ = make<char>(), cheer_ = make<char>();
  std::unique_ptr<Scope> running_;
};

}  // namespace match
