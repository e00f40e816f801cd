/*
 * Decides for one player in one frame which animation begins, where he looks and whether he meets
 * the ball. stepPlayer() sends an action of a level above 0 to act() and all other known ones to
 * move(), which derives a gait from the length of his step. The caller's PlayerInfo carries the
 * running action and its hold from call to call, so each player needs one call per frame, in
 * order: a repeated call would shorten the hold.
 */
#include "match/models/playerRules.h"

#include <cmath>

namespace match {
namespace {
enum Facing { facesMovement = 1, facesCompass = 2 };  // an `orientationType`; any other faces the ball
constexpr int playsInLoop = 0, touchAndHold = 3;

// One player's choice in one frame.
struct Choice {
  // A reference, so what is decided here is still there in the next frame.
  PlayerInfo& player;
  const MatchDataInfo& data;
  int frame, object;
  PlayerStep step;

  const MatchPfInfo& at(int when) const { return data.getFrameInfoByFrame(when)->FrameDataArray[object]; }
  vec3 toBall() const { return onGround(toScene(data.getFrameInfoByFrame(frame)->ball()) - toScene(at(frame))); }
  vec3 movement(int from) const {
    // The step into a cut's new place is a jump, and gives no direction to turn to.
    if (!data.getFrameInfoByFrame(from + 1) || beginsCut(data, from + 1)) return vec3(0);
    return toScene(at(from + 1)) - toScene(at(from));
  }

  void turn(int facing) {
    // An odd frame looks ahead, so both frames of a record turn him the same way.
    step.looks = facing == facesMovement  ? movement(frame + frame % 2)
                 : facing == facesCompass ? compass(at(frame).Orientation)
                                          : toBall();
  }
  // A player without an action faces the ball. A row with SET_ORIENTATION_NOT leaves `looks` at 0,
  // so he stays as he is turned.
  void turnUnlessFixed() {
    if (!player.action) return turn(0);
    if (player.action->setOrientationType != Const::SET_ORIENTATION_NOT) turn(player.facing);
  }
  void goOn() {
    player.delay--;
    if (player.action->setOrientationType == Const::SET_ORIENTATION_AWAY) turn(player.facing);
  }

  void begin(const ActionConfig& row, bool touches) {
    step.play = &row;
    // This asks the action that is ending, so it must come before `player` is overwritten.
    step.blendFrames = player.action && player.action->hasSwerve == 1 ? 1 : row.blendFrames;
    if (touches && row.touchType > 0) step.touch = &row;
    // The present frame is the first of the hold: a total of 10 leaves 9 to go.
    player = {&row, row.type, row.total - 1, row.orientationType};
    turnUnlessFixed();
  }

  // A different row of the same or a higher level cuts in at once; a lower one waits until the
  // hold is over. While the data repeats the running row, it counts down instead of starting
  // again. Against level 3 with 5 frames left, a row of type 3 begins now and one of type 2 has to
  // wait.
  void act(const ActionConfig& row, bool touches) {
    bool prevails = row.type >= player.level;
    if (prevails && &row != player.action) {
      begin(row, touches);
      // A direction given by the data overrides the one that the row asks for.
      if (at(frame).Orientation != 0) turn(facesCompass);
    } else if (player.delay > 0) {
      goOn();
    } else if (!prevails) {
      begin(row, touches);
    } else if (row.animationMode == playsInLoop) {
      // The loop is already playing, so its hold is renewed without a new `play`.
      player.delay = row.total - 1;
      turnUnlessFixed();
      if (row.sound != 0) step.sounds = &row;
    } else if (touches && row.touchType == touchAndHold) {
      step.touch = &row;
      step.keepsBall = true;
    }
  }

  // Who runs with the ball goes on turning until he touches it.
  void foreseeTouch() {
    const ActionConfig& row = *step.touch;
    bool turnsOn = row.setOrientationType == Const::SET_ORIENTATION_AWAY && row.orientationType == facesMovement;
    // The ball is met `beforeFrame` frames from now, and the direction is taken there, rounded up
    // to an even frame as in turn().
    int then = frame + std::max(0, row.beforeFrame);
    step.looksAtTouch = turnsOn ? movement(then + then % 2) : step.looks;
  }

  // 0 leaves him the animation that he has.
  int locomotion() const {
    if (beginsCut(data, frame + 1)) return 0;  // his next place is no step away
    const MatchPfInfo &now = at(frame), &next = at(frame + 1);
    double length = std::sqrt((next.X - now.X) * (next.X - now.X) + (next.Y - now.Y) * (next.Y - now.Y));
    int action = now.Action < 0 ? -now.Action : now.Action;
    bool dribbles = action == Const::dribbling_run_l_id || action == Const::dribbling_run_r_id;
    if (length < 1.5) return dribbles ? 0 : length == 0 ? Const::idle_id : Const::walk_id;
    if (length > 4) return Const::fast_run_id;
    // A zero vector can't be normalized, and on top of the ball there is no backing away from it.
    if (toBall() == vec3(0)) return 0;
    bool backsAway =
        glm::dot(glm::normalize(movement(frame)), glm::normalize(toBall())) < std::cos(glm::radians(150.f));
    return backsAway ? Const::backward_run_id : Const::slow_run_id;
  }

  // Who changes his pace passes through steps that face otherwise: he turns only for what most of the next ones do.
  bool turnsFor(int facing) const {
    int steps = 0, turned = 0;
    for (int then = frame; then < frame + 24 && data.getFrameInfoByFrame(then + 1); then++) {
      auto action = getActionConfigById(at(then).Action);
      if (then > frame && (beginsCut(data, then) || (action && action->type > 0))) break;
      auto row = getActionConfigById(Choice{player, data, then, object}.locomotion());
      steps++;
      if (row && row->orientationType == facing) turned++;
    }
    return turned >= 0.6 * steps;
  }

  void move() {
    if (player.delay > 0) return goOn();
    auto row = getActionConfigById(locomotion());
    bool staysTurned = row && player.action && row->orientationType != player.facing && !turnsFor(row->orientationType);
    // Who keeps facing his way runs forward rather than backward, and who keeps facing the ball
    // runs backward when his step leads away from it.
    if (staysTurned && player.facing == facesMovement && row->id == Const::backward_run_id)
      row = getActionConfigById(Const::slow_run_id);
    if (staysTurned && player.facing != facesMovement && glm::dot(movement(frame), toBall()) < 0)
      row = getActionConfigById(Const::backward_run_id);
    if (row) {
      bool stands = row->id == Const::idle_id;
      // A gait that goes on isn't begun again, which would throw it back to its first frame.
      if (row != player.action) step.play = row, step.blendFrames = row->blendFrames;
      // Level 0 gives way to any action of the data. Standing has no hold, so he can set off in
      // the next frame, while other gaits finish their cycle.
      player = {row, 0, stands ? 0 : row->total - 1, stands && staysTurned ? player.facing : row->orientationType};
    }
    turnUnlessFixed();
  }
};
}  // namespace

const ActionConfig* getActionConfigById(int action) {
  return action ? rowBy<&ActionConfig::id>(action < 0 ? -action : action).get() : nullptr;
}

PlayerStep stepPlayer(PlayerInfo& player, const MatchDataInfo& data, int frame, int object) {
  const auto& now = *data.getFrameInfoByFrame(frame);
  // Nothing may carry over a cut or a slide: the old hold would keep the new scene's action
  // waiting.
  if (now.ShowType == showSliding || beginsCut(data, frame)) player = {};
  if (now.ShowType == showSliding) return {};
  Choice choice{player, data, frame, object};
  int action = now.FrameDataArray[object].Action;
  auto row = getActionConfigById(action);
  // A negative action plays the same row, but without touching the ball.
  if (row && row->type > 0)
    choice.act(*row, action > 0);
  else if (row || action == 0)
    choice.move();
  if (choice.step.touch) choice.foreseeTouch();
  return choice.step;
}
}  // namespace match
