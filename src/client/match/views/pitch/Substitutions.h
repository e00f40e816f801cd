#pragma once
#include <deque>
#include <map>

#include "match/controllers/MatchSession.h"
#include "match/views/pitch/Pitch.h"

namespace match {
// Shows a substitution: the match is held, the camera goes to the player, and he blinks and comes back as the new one.
// Shows of different players overlap and share the hold; those of one player wait for each other.
class Substitutions {
 public:
  Substitutions(MatchSession& session, Pitch& pitch) : session_(session), pitch_(pitch) {}

  void show(int object, const MatchPlayerInfo& player);
  void change(int object, const MatchPlayerInfo& player, Callback<> done = {});  // without a show
  void finish();                                                                 // all at once

 private:
  void approach(int object);
  void blink(int object);
  void next(int object);

  struct Shows {
    Playback::Hold hold;
    std::map<int, std::deque<MatchPlayerInfo>> waiting;  // by object; the first is being shown
    Scope scope;
  };
  MatchSession& session_;
  Pitch& pitch_;
  std::unique_ptr<Shows> shows_;
};
}  // namespace match
