#pragma once
#include "base/Scope.h"
#include "match/models/MatchDataInfo.h"

namespace match {
class Pitch;

// The 3D side of a match, as the playback drives it.
class MatchWindow {
 public:
  virtual ~MatchWindow() = default;

  // A start: of the match, a replay or a highlight. The first two also when the players change.
  virtual void setTeamStyle(const MatchPlayersInfo& players) = 0;       // kits and looks
  virtual void setTeamPlayerText(const MatchPlayersInfo& players) = 0;  // name tags and body sizes
  virtual void openingAnimation(Callback<> done) = 0;                   // the walk-out
  virtual void beginPlay() = 0;  // weather on, tunnel away, a fade from black, the usual camera but in a highlight

  // Each frame
  virtual void animate(bool running) = 0;
  virtual void move(const MatchFrameInfo& frame, const MatchFrameInfo* next) = 0;  // nothing moves on the last one
  virtual void playSpecialFrame(const MatchFrameInfo& frame) = 0;

  virtual void jumped() = 0;     // frames were passed over: players are shown, the offside line goes
  virtual void interrupt() = 0;  // playback stops: so do scripts, celebrations and their holds
  virtual void beginHighlight(int cameraRange) = 0;
  virtual void endHighlight() = 0;
  virtual void substitute(int object, const MatchPlayerInfo& player) = 0;
  virtual void showWeather(bool shown) = 0;
  virtual void setRender3D(bool on) = 0;  // off while screens cover it

  // For the screens over it
  virtual void playPlayerBuff(int object, const std::string& effect, int target) = 0;  // of a coach's skill
  // Players and camera are the borrower's until his scope ends, and `Dynamic::inTactics` is set for that long. The
  // match goes on unseen.
  virtual Pitch& lendPitch(Scope& borrower) = 0;
};

}  // namespace match
