#pragma once
#include "match/models/pitch.h"
#include "model/table/ActionConfig.h"

// Which animation a player shows, and where he looks. The data's action holds for its row's `total` frames and gives
// way only to one of the same or a higher level; without one, the length of his step chooses between standing and
// sprinting.
namespace match {
struct PlayerInfo {
  const ActionConfig* action = nullptr;  // the row that is playing
  int level = 0;                         // with which it holds off others
  int delay = 0;                         // frames for which it still holds
  int facing = 0;                        // its `orientationType`; who stands for a moment keeps the one before
};

// What is to be done with his model in one frame.
struct PlayerStep {
  const ActionConfig* play = nullptr;  // an animation to begin
  int blendFrames = 0;
  vec3 looks{0};  // a direction on the ground; 0 leaves him as he is turned

  const ActionConfig* touch = nullptr;   // the ball is to meet this action
  vec3 looksAtTouch{0};                  // by then
  bool keepsBall = false;                // it is over, and he goes on holding the ball
  const ActionConfig* sounds = nullptr;  // a loop goes round again, and will be heard at its touch
};

const ActionConfig* getActionConfigById(int action);  // its sign doesn't count; null when there is no such row

// `frame` and the one after it must be there.
PlayerStep stepPlayer(PlayerInfo& player, const MatchDataInfo& data, int frame, int object);
}  // namespace match
