#pragma once
#include "match/views/pitch/Pitch.h"
#include "match/views/pitch/staging.h"

namespace match {
// Twenty seconds before the kick-off: the teams wait in the tunnel, walk out, and the camera passes along their rows.
class WalkOut {
 public:
  // `done` is called at its end or at a tap, and is to destroy it.
  WalkOut(Pitch& pitch, std::function<void()> outside, std::function<void()> done);

 private:
  void waitInTunnel();
  void walk();
  void lineUp();
  void passAlongRow(float side, std::function<void()> then);  // -1 the home team's, 1 the other

  Pitch& pitch_;
  std::function<void()> outside_;
  Scope scope_, walking_;
  Callback<> done_;
  SkipArea skipArea_;
};
}  // namespace match
