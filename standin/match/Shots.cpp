/*
 * Decides what becomes of a shot and acts it out. strike() first draws whether it scores, and the
 * flight and the dive are then made to fit, so the goalkeeper's movement doesn't alter the result.
 * finish() takes a shot in play on to the restart, the rebound or the goalkeeper's pass, while
 * shootOut() calls strike() itself and skips those consequences. Both need kick() to have run just
 * before, since the flight starts where it left the ball.
 */
#include <climits>

#include "standin/match/Play.h"

namespace sim {
namespace {
constexpr double shotSpeed = 31;
}

void Play::shoot() {
  Vec goal = pitch_.goalFor(pitch_.attackers);
  say(Call::roar, holder_);
  if (dice() < 0.3) showOff(holder_, {Skill::shot, Skill::poacher});
  kick(actions::shot.right(holder_ % 3), goal);
  // Measured after the kick, which may have moved the ball: 0.4 up to a distance of 154, 0.34 at
  // 220 and 0.08 from 506 on.
  finish(std::clamp(0.54 - distance(pitch_.ball, goal) / 1100, 0.08, 0.4));
}

// The ball has just left the holder for the goal; this goes on to whatever follows.
void Play::finish(double chance) {
  // Kept in locals because give() changes the attackers and the holder further down.
  int side = pitch_.attackers, shooter = holder_, keeper = keeperOf(1 - side);
  double forward = pitch_.forward(side);
  statistics[side].shots++;
  // With 36 frames or fewer left the chance is 0, so no goal begins that the whistle might cut
  // short.
  Shot shot = strike(timeLeft() > 36 ? chance : 0);
  statistics[side].onTarget += shot != Shot::wide;
  if (shot == Shot::goal) {
    countGoal(shooter);
    pitch_.mark(Special::goal, shooter);
    wait(3);
    return restartWith([this, side] { kickOff(1 - side, Special::kickOff); });
  }
  if (shot == Shot::wide) return wentOut(pitch_.ball, side);
  give(keeper, Ball::inHands);
  if (shot == Shot::parried) {
    double aside = pitch_.ball.y > pitch_.at(keeper).y ? 1 : -1;
    return dice() < 0.65 ? loose({forward * (goalLine + 10), aside * 170}, 14)
                         : loose(pitch_.ball + Vec{-forward * dice(70, 160), aside * dice(120, 220)}, 10);
  }
  Vec hands = pitch_.at(keeper) - Vec{forward * 6, 0};
  while (pitch_.isBusy(keeper)) {
    pitch_.ball = mix(pitch_.ball, hands, 0.15);
    tick();
  }
  pitch_.height = actions::chestCatch.height;
  bool far = dice() < 0.6;
  pass(bestReceiver(far ? 900 : 420), far ? actions::punt : actions::keeperThrow);
}

Play::Shot Play::strike(double chance) {
  pitch_.focus = mix(pitch_.ball, pitch_.goalFor(pitch_.attackers), 0.4);
  bool scores = succeeds(chance);
  // With equal teams and a chance of 0.4, 40% are goals, 36% are saved and 24% miss.
  if (!scores && dice() < 0.6) return save();
  beatKeeper(scores);
  return scores ? Shot::goal : Shot::wide;
}

// Into the far corner, or past it, while the goalkeeper dives in vain.
void Play::beatKeeper(bool scores) {
  int side = pitch_.attackers, keeper = keeperOf(1 - side);
  Vec from = pitch_.ball, goal = pitch_.goalFor(side);
  double corner = (std::abs(from.y) > 45 ? from.y < 0 : dice() < 0.5) ? 1 : -1;
  bool overBar = !scores && dice() < 0.4;
  Vec line{goal.x, corner * (scores || overBar ? dice(38, post - 8) : dice(post + 10, post + 50))};
  double height = overBar ? dice(bar + 8, bar + 22) : dice(2, bar - 8);
  // At least 6, so that the loop below passes the frame on which the dive starts, 4 before the
  // end.
  int frames = std::max(6, static_cast<int>(distance(from, line) / shotSpeed));
  Flight flight = flightTo(line, height, frames * 0.6, frames);

  Vec way = towards(from, line), left = (way * -1).left();
  bool toRight = left.dot(line - pitch_.at(keeper)) < 0;
  // Holds him where he is; without an order he would move towards his place in the shape.
  pitch_.glide(keeper, {}, frames);
  for (int i = 1; i <= frames; i++) {
    if (i == frames - 4) {
      pitch_.act(keeper, (height < 12 ? actions::lowDive : actions::dive).right(toRight), false);
      pitch_.glide(keeper, left * (toRight ? -2 : 2), 8);
    }
    pitch_.ball = flight.at(i);
    pitch_.height = flight.heightAt(i);
    tick();
  }
  pitch_.still = true;
  if (!scores) {
    say(Call::ooh, holder_);
    fly(flightTo(line + way * 62, height * 0.9, 1, 3), 3);
    return fly(flightTo(pitch_.ball + way * 4, 0, pitch_.height / 4, 6), 6);
  }
  Vec net{goal.x + pitch_.forward(side) * 26, std::clamp(line.y + way.y * 26, 4 - post, post - 4)};
  fly(flightTo(net, height * 0.9, 0, 1), 1);
  fly(flightTo(mix(net, line, 0.3), 0, height / 4, 7), 7);
}

// Up to the moment in which the goalkeeper has his hands on it.
Play::Shot Play::save() {
  int keeper = keeperOf(1 - pitch_.attackers);
  Vec at = pitch_.at(keeper), facing = towards(at, pitch_.ball);
  double choice = dice(), aside = dice(22, 38);
  // 20% are caught standing, 18% with a low dive, 17% with a dive, and 45% are parried.
  bool dives = choice > 0.2, parries = choice > 0.55;
  Vec across = facing.left() * (facing.left().y * at.y > 0 ? -1 : 1);  // towards the middle of the goal
  Vec point = at + (dives ? across * aside : facing * actions::chestCatch.reach);
  point = inField(point, 3);
  Action action = (parries         ? actions::parry
                   : choice > 0.38 ? actions::dive
                                   : actions::lowDive)
                      .right(across.dot(facing.left()) < 0);
  if (!dives) action = actions::chestCatch;

  int frames = std::max(action.contact + 1, static_cast<int>(distance(pitch_.ball, point) / shotSpeed));
  Flight flight = flightTo(point, action.height, frames * 0.5, frames);
  // With 10 frames and contact at 6 he waits 3; the action starts on frame 4 and meets the ball on
  // frame 10. The minimum for `frames` keeps this from being negative.
  int waiting = frames - action.contact - 1;
  pitch_.glide(keeper, {}, frames);
  fly(flight, waiting);
  pitch_.act(keeper, action);
  // The action's reach covers the last part of the way, so his body travels only the rest by the
  // time of contact.
  if (dives) pitch_.glide(keeper, across * ((aside - action.reach) / (action.contact + 1)), action.contact + 3);
  if (dice() < 0.3) showOff(keeper, {Skill::save, Skill::block});
  for (int i = waiting + 1; i <= frames; i++) {
    pitch_.ball = flight.at(i);
    pitch_.height = flight.heightAt(i);
    tick();
  }
  say(dives ? Call::ooh : Call::applause, keeper);
  return parries ? Shot::parried : Shot::held;
}

void Play::countGoal(int scorer) {
  score[sideOf(scorer)]++;
  goals.push_back({pitch_.now() + 1, score});
  say(Call::chant, scorer, true);
}

// Five kicks each, then one each, all at the same goal; the forwards begin.
void Play::shootOut() {
  whistleAt_ = INT_MAX;
  // Put back at the end, because tick() goes on counting possession during the kicks.
  const auto regular = statistics;
  std::array<int, 2> left{5, 5};
  // Goes on while each side can still draw level. At three goals to none after three kicks each, 0
  // + 2 is less than 3 and it ends. If none are left and it still goes on, the scores are equal
  // and each side gets one more.
  for (int kicks = 0; score[0] + left[0] >= score[1] && score[1] + left[1] >= score[0]; kicks++) {
    if (left[0] + left[1] == 0) left = {1, 1};
    // Players 10 down to 1 in turn, then 10 again, so the goalkeeper doesn't take one.
    int side = kicks % 2, taker = keeperOf(side) + 10 - kicks / 2 % 10;
    left[side]--;
    // Makes +x forward for whichever side kicks; setUpPenalty() relies on it.
    pitch_.ends = side == 0 ? 1 : -1;
    setUpPenalty(taker);
    for (int i = 0; i < 22; i++)
      if (i != keeperOf(1 - side)) pitch_.place(i, {0, (sideOf(i) ? 1 : -1) * (25.0 + 16 * (i % 11))});
    if (kicks == 0) pitch_.mark(Special::shootOut, taker);
    kick(actions::shot.right(), pitch_.goalFor(side));
    pitch_.still = true;
    Shot shot = strike(0.74);
    if (shot == Shot::goal) countGoal(taker);
    if (shot == Shot::parried) fly(flightTo(pitch_.ball - Vec{90, pitch_.ball.y * -2}, 0, 8, 12), 12);
    wait(8);
  }
  statistics = regular;
}
}  // namespace sim
