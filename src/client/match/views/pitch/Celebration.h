#pragma once
#include "match/views/pitch/Pitch.h"
#include "match/views/pitch/staging.h"

namespace match {
// The scorer runs toward the camera and cheers; those of his team whom he passes run after him.
class Celebration {
 public:
  static constexpr double length = 6000;  // ms; whoever owns it ends it

  Celebration(Pitch& pitch, int scorer);
  ~Celebration();

 private:
  void castOthers();
  void run();
  void gatherFollowers();

  Pitch& pitch_;
  const int scorer_, goalAction_;
  vec3 end_{0};              // of his run
  std::vector<int> nearby_;  // team-mates who may follow; 0 for one who does
  Scope scope_;
};
}  // namespace match
