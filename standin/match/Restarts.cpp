/*
 * Brings the ball back into play at a kick-off, after it went out or after a foul. Each restart
 * goes through setUp(), which gives the taker a dead ball and puts everybody in his place; single
 * players are then moved for the occasion, and a pass, a cross or a shot follows. wentOut() only
 * queues its restart, so playUntil() can drop it when little time is left.
 */
#include "standin/match/Play.h"

namespace sim {
// A cut: the next frame finds everybody in his place for a dead ball.
void Play::setUp(Special special, int taker, Vec spot) {
  pitch_.ball = spot;
  pitch_.height = 0;
  // Between setting the ball and taking the shape, since the shape depends on the attackers and
  // the focus that this sets.
  give(taker, Ball::dead);
  pitch_.takeShape();
  pitch_.place(taker, spot);
  pitch_.still = true;
  pitch_.mark(special, taker);
}

void Play::keepAway(Vec spot) {
  for (int i = keeperOf(1 - pitch_.attackers) + 1; !isKeeper(i); i++)
    if (distance(pitch_.at(i), spot) < tenYards)
      pitch_.place(i, inField(spot + towards(spot, pitch_.at(i)) * (tenYards + 5), 10));
}

void Play::kickOff(int side, Special special) {
  setUp(special, keeperOf(side) + 10, {});
  for (int i = 0; i < 22; i++) {
    Vec spot = setup.teams[sideOf(i)].players[i % 11].spot;
    // In the player's own direction of attack: a spot at y 300 stands 45 behind the halfway line,
    // one at y 900 stands 345 behind it.
    Vec place{isKeeper(i) ? 45 - goalLine : -45 - (spot.y - 300) * 0.5, (spot.x - 510) * 0.95};
    pitch_.place(i, place * pitch_.forward(sideOf(i)));
  }
  keepAway({});
  say(Call::applause, holder_);
  pass(pitch_.nearest(side, {pitch_.forward(side) * -280, dice(-200, 200)}, holder_));
}

void Play::wentOut(Vec where, int lastSide) {
  int side = 1 - lastSide;
  pitch_.mark(Special::out);
  wait(1);
  restartWith([this, where, side] {
    double forward = pitch_.forward(side), wing = where.y > 0 ? 1 : -1;
    if (std::abs(where.x) < goalLine) {
      Vec spot{where.x, wing * (touchLine + 4)};
      setUp(Special::throwIn, pitch_.nearest(side, spot), spot);
      // setUp() made it a dead ball, for which kick() would move him and have him run up.
      ball_ = Ball::inHands;
      pitch_.height = actions::throwIn.height;
      int receiver = pitch_.nearest(side, spot, holder_);
      pitch_.place(receiver, inField(spot + Vec{forward * 60, -wing * 150}, 40));
      wait(1);  // the script of the cut would take the ball out of his hands
      return pass(receiver, actions::throwIn);
    }
    if (where.x * forward > 0) return corner(side, {forward * (goalLine - 5), wing * (touchLine - 5)});
    setUp(Special::goalKick, keeperOf(side), {forward * (82 - goalLine), wing * 70});
    // setUp() formed the shape around a ball near the goal; now it is taken again around a point
    // 120 short of the halfway line.
    pitch_.focus = {forward * -120, 0};
    pitch_.takeShape();
    pass(bestReceiver(900));
  });
}

void Play::corner(int side, Vec spot) {
  statistics[side].corners++;
  setUp(Special::corner, pitch_.nearest(side, spot), spot);
  double forward = pitch_.forward(side);
  for (int i = 0; i < 5; i++) {  // the five foremost, each with a defender between him and the goal
    Vec place{forward * (goalLine - dice(120, 215)), (i - 2) * 55 + dice(-15, 15)};
    pitch_.place(keeperOf(side) + 10 - i, place);
    pitch_.place(keeperOf(1 - side) + 1 + i, place + Vec{forward * 26, dice(-12, 12)});
  }
  keepAway(spot);
  cross();
}

void Play::freeKick(int side, Vec spot, Special special) {
  Vec goal = pitch_.goalFor(side);
  if (std::abs(goal.x - spot.x) < boxDepth && std::abs(spot.y) < boxSide) {
    setUpPenalty(keeperOf(side) + 10);
    kick(actions::shot.right(), goal);
    return finish(0.76);
  }
  setUp(special, pitch_.nearest(side, spot), spot);
  keepAway(spot);
  if (distance(spot, goal) > 470) return pass(bestReceiver(700));
  if (std::abs(spot.y) > boxSide) return cross();
  // `nearPost` is the perpendicular that points to the side on which the ball lies. The wall's
  // four players stand 12, 25, 38 and 51 along it.
  Vec way = towards(spot, goal), nearPost = way.left() * (way.left().y * spot.y > 0 ? 1 : -1);
  for (int i = 0; i < 4; i++)
    pitch_.place(keeperOf(1 - side) + 5 + i, spot + way * tenYards + nearPost * (12 + 13 * i));
  shoot();
}

void Play::setUpPenalty(int taker) {
  int side = sideOf(taker);
  double forward = pitch_.forward(side);
  Vec spot{forward * (goalLine - penaltySpot), 0};
  setUp(Special::penalty, taker, spot);
  for (int i = 0; i < 22; i++) {
    Vec at = pitch_.at(i);
    // Keeps everybody at least 8 outside the box, or 62 near the middle, staggered in steps of 14.
    // The taker is moved as well; kick() brings him back to the ball.
    double limit = goalLine - boxDepth - (std::abs(at.y) < 120 ? 62 : 8) - i % 3 * 14;
    pitch_.place(i, {forward * std::min(at.x * forward, limit), at.y});
  }
  pitch_.place(keeperOf(1 - side), {forward * (goalLine - 4), 0});
}
}  // namespace sim
