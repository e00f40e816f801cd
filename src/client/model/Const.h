#pragma once

// The fixed numbers of a match.
namespace Const {
// The pitch of the match data, and the playing field on which line-ups are laid out
constexpr int MATCH_WIDTH = 2000, MATCH_HEIGHT = 1360;
constexpr int MATCH_INN_WIDTH = 1575, MATCH_INN_HEIGHT = 1020;

// Dynamic::matchMode
constexpr int MATCH_Live = 1, MATCH_Replay = 2, MATCH_GreatShots_On_Over = 4, MATCH_Record = 5;

// Dynamic::cameraMode
constexpr int CAMERA_MODEL_NORMAL = 0, CAMERA_MODEL_FOLLOW = 1, CAMERA_MODEL_FAR = 2, CAMERA_MODEL_3 = 3,
              CAMERA_MODEL_4 = 4, CAMERA_MODEL_FOLLOW_BALL = 6, CAMERA_MODEL_FOLLOW_PLAYER = 8;
constexpr int CAMERA_STOP_X = 720, CAMERA_STOP_Z = 540, CAMERA_JUMP_X = 310;  // how far the camera's target may go
constexpr int CAMERA_L = 3, CAMERA_R = 4;  // at which goal a highlight is: left, right

// Players and the ball in the 3D scene
constexpr double BALL_RADIUS = 1.71, MODEL_SCALE = 0.16;
constexpr int PLAYER_DEFAULT_HOMECLOTHES = 1001, PLAYER_DEFAULT_HOMEGKCLOTHES = 1002, PLAYER_DEFAULT_AWAYCLOTHES = 5003,
              PLAYER_DEFAULT_AWAYGKCLOTHES = 3003;
constexpr const char* faces[] = {"GGG_00002", "GGG_00002", "GGG_00007", "GGG_00018",
                                 "GGG_00023"};  // the first if in doubt

// When an action turns its player
constexpr int SET_ORIENTATION_ONCE = 0, SET_ORIENTATION_AWAY = 1, SET_ORIENTATION_NOT = 2;

// Rows of "actionConfigs"; an animation's label is "L" and the id
constexpr int idle_id = 111, walk_id = 127, backward_run_id = 125, slow_run_id = 128, fast_run_id = 129;
constexpr int dribbling_run_l_id = 123, dribbling_run_r_id = 124;
constexpr int stand_frame = 176;
constexpr const char *idle = "L111", *walk = "L127";
constexpr const char* cheer[] = {"L263", "L264", "L265"};

// Rows of "specialFrames"
enum SpecialFrameId {
  MATCH_FIRST_HALF_BEGIN = 1,
  MATCH_FIRST_HALF_END,
  MATCH_SECOND_HALF_BEGIN,
  MATCH_SECOND_HALF_END,
  MATCH_ADDED_FIRST_HALF_BEGIN,
  MATCH_ADDED_FIRST_HALF_END,
  MATCH_ADDED_SECOND_HALF_BEGIN,
  MATCH_ADDED_SECOND_HALF_END,
  MATCH_POINT_MATCH_BEGIN,
  MATCH_ALL_MATCH_END,
  SPECIAL_bian_hei,
  SPECIAL_goal,
  SPECIAL_midfield_kick_off,
  SPECIAL_goal_kick,
  SPECIAL_serve_goal_kick,
  SPECIAL_foul,
  SPECIAL_yellow_card,
  SPECIAL_red_card,
  SPECIAL_free_kick,
  SPECIAL_penalty_kick,
  SPECIAL_corner_ball,
  SPECIAL_serve_corner_ball,
  SPECIAL_outside,
  SPECIAL_side_line_ball,
  SPECIAL_offside,
  SPECIAL_serve_offside,
  SPECIAL_cheer,
};

constexpr int SKILL_1000 = 1000;  // the coach's skill that stands in for an unknown one
}  // namespace Const
