#pragma once

namespace sim {
// A row of "actionConfigs", in server frames. It meets the ball `contact` frames after its start, at `height` and at
// `reach` from the player.
struct Action {
  int id = 0, contact = 0, total = 0;
  double height = 0, reach = 0;

  // Where an action has a left and a right form, the right one has the next id.
  Action right(bool isRight = true) const { return {id + isRight, contact, total, height, reach}; }
};

namespace actions {
constexpr Action touch{123, 2, 0, 0, 7}, shortPass{119, 4, 8, 0, 5}, longPass{121, 5, 11, 0, 5}, shot{131, 5, 12, 0, 5};
constexpr Action volley{137, 5, 14, 12, 9}, header{133, 6, 14, 35, 5}, divingHeader{135, 5, 23, 14, 14};
constexpr Action trap{144, 3, 6, 0, 6}, chestTrap{145, 4, 10, 23, 3};
constexpr Action tackle{113, 4, 9, 0, 10}, interception{117, 4, 9, 0, 10}, slide{115, 5, 20, 0, 14};
constexpr Action fall{152, 0, 28}, throwIn{151, 9, 16, 30, 3};
constexpr Action ready{272}, chestCatch{163, 4, 11, 19, 6}, highCatch{167, 6, 15, 39, 6};
constexpr Action dive{161, 5, 25, 18, 18}, lowDive{157, 4, 22, 4, 18}, parry{155, 5, 25, 18, 18};
constexpr Action punt{164, 9, 17, 8, 7}, keeperThrow{166, 8, 15, 28, 7};
}  // namespace actions

// Rows of "specialFrames".
enum class Special {
  none,
  firstHalf,
  halfTime,
  secondHalf,
  fullTime,
  shootOut = 9,
  end,
  goal = 12,
  kickOff,
  goalKick,
  foul = 16,
  yellowCard,
  freeKick = 19,
  penalty,
  corner,
  out = 23,
  throwIn,
  offside,
  offsideKick,
};

// Rows of "playerSkillInfo" that a move can show.
enum class Skill {
  save = 101,
  highCatch,
  block,
  tackle = 201,
  interception,
  clearance,
  pass = 301,
  dribble,
  tempo,
  throughBall,
  stamina,
  shot = 401,
  header,
  poacher,
  burst,
  divingHeader,
};

// Sounds of the crowd.
enum class Call { ooh = 300, applause, boos, chant, roar, groan };
}  // namespace sim
