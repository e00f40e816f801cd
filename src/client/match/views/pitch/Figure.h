#pragma once
#include <optional>

#include "match/models/playerRules.h"
#include "stage3d/Footballer.h"

namespace match {
// A footballer as a match moves him.
class Figure : public Footballer {
 public:
  explicit Figure(int object);

  PlayerInfo info;  // what playback has him do

  void setBody(int height, int weight);
  vec3 top() const;                                               // above his head
  vec3 touchPoint(const ActionConfig& action, vec3 looks) const;  // from his feet; without a direction, as he is turned

  void forget();  // playback chooses afresh

  // For scripted scenes
  void perform(int action, int blendFrames = 0);  // in a loop
  void pose(int keyFrame);

  // The animation begins at the next `update`, so that its first key frame is drawn with the frame that began it.
  void begin(const ActionConfig& action, int blendFrames) { next_ = &action, nextBlend_ = blendFrames; }
  void turn(vec3 looks);  // within a few updates, about as long as an animation takes to blend in
  void update();
  void animate(bool on);

 private:
  const ActionConfig* next_ = nullptr;
  int nextBlend_ = 0;
  std::optional<vec3> turnsTo_;
  bool animated_ = true;
};
}  // namespace match
