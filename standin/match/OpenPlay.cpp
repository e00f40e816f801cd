/*
 * Plays the ball while the game is open. `decide` makes one choice for the holder: shoot, face a
 * challenge, cross, dribble or pass. The chosen move plays its own frames and works on the shared
 * `pitch_`, `holder_` and `ball_`, so the order of kicks, flights and `give` counts. A pass or
 * cross can turn into an interception or a loose ball, while fouls and offsides leave a free kick
 * to `restartWith`.
 */
#include "standin/match/Play.h"

namespace sim {
// The first choice that applies wins. Shooting needs time and an angle; at 100 from the goal line
// that means less than 160 off the middle. Within 240 of the goal such a shot is certain, from 450
// on it is ruled out.
void Play::decide() {
  int side = pitch_.attackers, held = pitch_.now() - heldSince_;
  Vec at = pitch_.at(holder_), goal = pitch_.goalFor(side);
  double range = distance(at, goal), toLine = std::abs(goal.x - at.x);
  bool hasTime = timeLeft() > 45, hasAngle = std::abs(at.y) < toLine * 1.1 + 50;

  if (hasTime && hasAngle && dice() < (range < 240 ? 1 : range < 330 ? 0.65 : range < 450 ? 0.28 : 0)) return shoot();
  // A duel that took place may have changed the holder, so nothing more is chosen after it.
  if (held > 4 && duel()) return;
  if (hasTime && !hasAngle && toLine < 290 && (toLine < 130 || dice() < 0.6)) return cross();

  Vec ahead = at + towards(at, goal) * 60;
  bool hasRoom = distance(pitch_.at(pitch_.nearest(1 - side, ahead)), ahead) > 55;
  // With room, 400 from the line and 20 frames held this is 0.85 + 0.25 - 0.44 = 0.66; the longer
  // he holds the ball, the likelier a pass.
  double appetite = (hasRoom ? 0.85 : 0.4) + (toLine < 520 ? 0.25 : 0) - held * 0.022;
  dice() < appetite ? dribble() : pass(bestReceiver(620));
}

// Towards the goal, or down the wing, and around whoever stands in the way.
void Play::dribble() {
  int side = pitch_.attackers;
  for (int i = 0; i < 7; i++) {
    Vec at = pitch_.at(holder_), goal = pitch_.goalFor(side), rival = pitch_.at(pitch_.nearest(1 - side, at));
    Vec way = towards(at, std::abs(at.y) > 280 ? Vec{goal.x, at.y * 0.85} : goal);
    // Runs from 0, for a rival at least 90 away or behind the dribbler, to nearly 1 for one close
    // in front. Straight ahead at 45 it is 0.5, which bends the way sideways by 0.5 * 1.8 = 0.9.
    double danger = std::max(0.0, 1 - distance(at, rival) / 90) * std::max(0.0, way.dot(towards(at, rival)));
    way = (way + way.left() * (danger * (way.left().dot(rival - at) > 0 ? -1.8 : 1.8))).unit();
    carry(towards(at, inField(at + way * 70, 25)), 7.4);
  }
}

// False when nobody is near enough to challenge the holder, or cares to.
bool Play::duel() {
  int side = pitch_.attackers, victim = holder_;
  Vec point = inField(pitch_.ball + heading_ * 14, 4);
  int rival = pitch_.nearest(1 - side, point);
  Vec way = towards(pitch_.at(rival), point);
  double gap = distance(pitch_.at(rival), point);
  bool slides = gap > 33;
  if (gap > 50 || pitch_.isBusy(rival) || dice() < (slides ? 0.6 : 0.25)) return false;

  // Three outcomes: the holder gets past, is fouled, or loses the ball. A foul can only come from
  // a duel that the holder would otherwise have won.
  bool passed = succeeds(0.66), fouls = passed && timeLeft() > 100 && dice() < (slides ? 0.3 : 0.08);
  const Action& action = slides ? actions::slide : actions::tackle;
  pitch_.act(rival, action, !passed);
  // Brings the rival to within his reach by the moment of contact: a tackle from 30 away covers 20
  // in 5 frames, 4 in each.
  pitch_.glide(rival, way * ((gap - action.reach) / (action.contact + 1)), action.contact + 1);
  if (passed && !fouls) {
    Vec goal = towards(point, pitch_.goalFor(side));
    Vec past = (goal + goal.left() * (goal.left().dot(way) > 0 ? 0.8 : -0.8)).unit();
    if (dice() < 0.25) showOff(victim, {Skill::dribble, Skill::burst, Skill::tempo});
    for (int i = 0; i < 9; i++) carry(towards(pitch_.at(victim), inField(pitch_.at(victim) + past * 70, 25)), 9);
    return true;
  }
  pitch_.glide(victim, heading_ * 2.2, action.contact + 5);
  fly(flightTo(point, 0, 0, action.contact + 1), action.contact + 1);
  if (fouls) {
    foul(rival);
    return true;
  }
  statistics[1 - side].tackles++;
  if (dice() < 0.2) showOff(rival, {Skill::tackle, Skill::stamina});
  // Comes before `loose`, which credits the last touch to the holder's side.
  give(rival);
  if (slides) loose(point + way * dice(110, 240), 0);
  return true;
}

// The spot is noted before the ball rolls on, so the free kick is taken where the foul happened.
// The restart keeps its own copies, as it runs after this method has returned.
void Play::foul(int culprit) {
  int side = pitch_.attackers;
  Vec spot = pitch_.ball;
  pitch_.act(holder_, actions::fall, false);
  pitch_.glide(holder_, heading_ * 4, 6);
  say(Call::boos, culprit);
  fly(flightTo(inField(spot + heading_ * 70, 2), 0, 0, 12), 12);
  statistics[1 - side].fouls++;
  pitch_.mark(dice() < 0.25 ? Special::yellowCard : Special::foul, culprit);
  wait(2);
  restartWith([this, side, spot] { freeKick(side, spot, Special::freeKick); });
}

// Where he will take the ball: the further up the pitch, the more it is played into his run.
Vec Play::runOf(int player) const {
  Vec at = pitch_.at(player), goal = pitch_.goalFor(sideOf(player));
  Vec way = towards(at, {goal.x, at.y * 0.6});
  // A player 400 from the ball runs 120 in the opponents' half, but 60 in his own. No dice are
  // thrown, so `pass` aims at the same point that `bestReceiver` rated.
  double run = std::min(distance(at, pitch_.ball) * 0.3, at.x * goal.x > 0 ? 130.0 : 60.0);
  Vec to = inField(at + way * run, 35);
  return {std::clamp(to.x, 110 - goalLine, goalLine - 110), to.y};
}

// How near the nearest opponent stands to the way of a pass.
double Play::laneWidth(Vec to) const {
  Vec way = towards(pitch_.ball, to);
  double width = 100, length = distance(pitch_.ball, to);
  // Takes the outfield players of the other side and ends at the next keeper's number, so
  // `isKeeper` must also hold one past the last player.
  for (int i = keeperOf(1 - pitch_.attackers) + 1; !isKeeper(i); i++) {
    Vec rival = pitch_.at(i) - pitch_.ball;
    if (rival.dot(way) > 0 && rival.dot(way) < length) width = std::min(width, std::abs(rival.dot(way.left())));
  }
  return width;
}

int Play::bestReceiver(double reach) {
  int side = pitch_.attackers, best = pitch_.nearest(side, pitch_.ball, holder_);
  double most = -INFINITY;
  for (int i = keeperOf(side) + 1; !isKeeper(i); i++) {
    Vec to = runOf(i);
    double length = distance(pitch_.ball, to);
    if (i == holder_ || pitch_.isBusy(i) || length < 100 || length > reach) continue;
    double gain = (to.x - pitch_.ball.x) * pitch_.forward(side);
    double room = std::min(120.0, distance(pitch_.at(pitch_.nearest(1 - side, to)), to));
    double central = to.x * pitch_.forward(side) > 300 ? std::max(0.0, 300 - std::abs(to.y)) * 0.25 : 0;
    // A gain of 200, room of 80 and a lane of 30 make 180 + 80 + 75 = 335 before the dice. Length
    // costs only beyond 330, and the player in `passer_` loses 50.
    double worth = std::min(gain, 330.0) * 0.9 + central + room + std::min(laneWidth(to), 40.0) * 2.5 -
                   std::max(0.0, length - 330) * 0.6 - (i == passer_ ? 50 : 0) + dice(0, 130);
    if (worth <= most) continue;
    best = i;
    most = worth;
  }
  return best;
}

void Play::pass(int receiver, std::optional<Action> given) {
  int side = pitch_.attackers;
  Vec to = runOf(receiver);
  double length = distance(pitch_.ball, to);
  bool lofted = ball_ == Ball::inHands || length > 440 || (length > 240 && laneWidth(to) < 16);
  if (ball_ == Ball::atFeet) pitch_.send(receiver, to, 12 + static_cast<int>(length / 22));
  pitch_.named[1] = receiver;
  kick(given.value_or((lofted ? actions::longPass : actions::shortPass).right(holder_ % 3)), to);
  statistics[side].passes++;

  // Offside is judged from where the receiver stands after `kick`, and only for a ball played from
  // the feet.
  Vec offsideAt = pitch_.at(receiver), way = towards(pitch_.ball, to);
  bool open = ball_ == Ball::atFeet;
  bool offside = open && offsideAt.x * pitch_.forward(side) > pitch_.offsideLine(side) + 10 && dice() < 0.6;
  if (offside) pitch_.showSkill(receiver, 100);  // draws the line
  if (open && !offside && std::abs(to.y) > 340 && std::abs(way.y) > 0.4 && !succeeds(0.8))
    return loose(to + way * 260, lofted ? 45 : 0);

  bool inStride = !lofted && way.dot(towards(offsideAt, to)) > 0.35;
  const Action& action = inStride ? actions::touch : lofted && length > 300 ? actions::chestTrap : actions::trap;
  // The slower of ball and receiver sets the time: 420 along the ground takes 20 frames, but a
  // receiver who needs 25 makes it 27.
  int frames = std::max({static_cast<int>(length / (lofted ? 20 : 21)), pitch_.framesTo(receiver, to) + 2, 7});
  Flight flight = flightTo(to, action.height, lofted ? frames * frames * 0.09 : 0, frames);
  if (open && !offside && intercepted(flight)) return;
  if (inStride) {
    if (open && !offside && distance(to, pitch_.goalFor(side)) < 400)
      showOff(holder_, {Skill::pass, Skill::throughBall});
    pitch_.focus = to;
    pitch_.send(receiver, to - towards(offsideAt, to) * action.reach, frames);
    fly(flight, frames);
    give(receiver);
  } else {
    control(receiver, flight, frames, action);
  }
  if (!offside) return;
  statistics[side].offsides++;
  say(Call::groan, receiver);
  pitch_.mark(Special::offside, receiver);
  wait(2);
  restartWith([this, side, offsideAt] { freeKick(1 - side, inField(offsideAt, 20), Special::offsideKick); });
}

// By the first opponent who can get to it: with the foot on the ground, with the head where it comes down.
bool Play::intercepted(const Flight& flight) {
  int side = 1 - pitch_.attackers;
  for (int frame = 7; frame < flight.frames; frame++) {
    double height = flight.heightAt(frame);
    // A lofted ball can be met only in the second half of its flight, between heights 28 and 39.
    if (flight.arc > 0 && (frame < flight.frames / 2 || height > 39 || height < 28)) continue;
    int rival = pitch_.nearest(side, flight.at(frame));
    if (pitch_.framesTo(rival, flight.at(frame)) > frame - 4) continue;
    // One roll settles it: the first opponent in reach either gets the ball or lets it through,
    // and later frames aren't tried.
    if (succeeds(0.76)) return false;
    statistics[side].tackles++;
    if (flight.arc == 0) {
      control(rival, flight, frame, actions::interception);
      showOff(rival, {Skill::interception});
      return true;
    }
    meet(rival, flight, frame, actions::header);
    give(rival);
    loose(pitch_.ball + Vec{pitch_.forward(side) * dice(120, 220), dice(-170, 170)}, 26);
    return true;
  }
  return false;
}

// Into the box, where it is headed or volleyed at the goal, cleared, or caught.
void Play::cross() {
  int side = pitch_.attackers;
  double forward = pitch_.forward(side);
  Vec to{forward * (goalLine - dice(105, 165)), dice(-75, 75)};
  int target = pitch_.nearest(side, to, holder_), keeper = keeperOf(1 - side);
  if (ball_ == Ball::atFeet) {
    if (pitch_.framesTo(target, to) > 32) return pass(bestReceiver(450));
    pitch_.send(target, to, 26);
  }
  kick(actions::longPass.right(pitch_.ball.y * forward > 0), to);
  statistics[side].passes++;
  say(Call::roar, holder_);

  bool arrives = succeeds(0.62);
  // One roll serves both cases. If the cross arrives: 65 per cent headers, 20 volleys, 15 diving
  // headers. If not: 30 caught, 25 headed towards the goal line, 45 cleared upfield.
  double choice = dice();
  Action action = !arrives || choice < 0.65 ? actions::header : choice < 0.85 ? actions::volley : actions::divingHeader;
  int player = arrives ? target : pitch_.nearest(1 - side, to);
  if (!arrives && choice < 0.3) {
    player = keeper;
    action = actions::highCatch;
    to.x = forward * (goalLine - 55);
  }
  int frames = std::max({static_cast<int>(distance(pitch_.ball, to) / 21), pitch_.framesTo(player, to) + 4, 10});
  if (!arrives) pitch_.send(target, to - Vec{forward * 24, 0}, frames);
  meet(player, flightTo(to, action.height, frames * frames * 0.08, frames), frames, action);
  give(player, player == keeper ? Ball::inHands : Ball::atFeet);
  if (action.id == actions::header.id) showOff(player, {arrives ? Skill::header : Skill::clearance});
  if (action.id == actions::divingHeader.id) showOff(player, {Skill::divingHeader});
  if (player == keeper) showOff(player, {Skill::highCatch});
  if (arrives) return finish(0.24);
  if (player != keeper)
    return loose(
        to + (choice < 0.55 ? Vec{forward * 210, to.y > 0 ? 230.0 : -230.0} : Vec{-forward * 240, dice(-220, 220)}),
        30);
  fly(flightTo(to, actions::chestCatch.height, 0, 9), 9);
  // The keeper holds the ball by now, so `bestReceiver` looks among his own side.
  pass(bestReceiver(420), actions::keeperThrow);
}

// Nobody's ball, last touched by the holder: it goes out, or to whoever is there first.
void Play::loose(Vec to, double arc) {
  int last = pitch_.attackers, frames = static_cast<int>(distance(pitch_.ball, to) / 14) + 6;
  pitch_.named[0] = pitch_.named[1] = -1;
  if (isOut(to)) {
    // Follows the way in steps of 2 to where it leaves the pitch. A crossing between the posts or
    // up to 25 outside them doesn't count as out: `to` is then pulled back onto the pitch and the
    // players run for it.
    Vec way = towards(pitch_.ball, to), line = pitch_.ball;
    while (!isOut(line)) line = line + way * 2;
    if (std::abs(line.y) > post + 25) {
      pitch_.focus = inField(line, 40);
      frames = static_cast<int>(distance(pitch_.ball, line) / 15) + 6;
      fly(flightTo(line + way * 45, 0, arc, frames), frames);
      return wentOut(line, last);
    }
  }
  to = inField(to, 30);
  int first = pitch_.nearest(0, to), other = pitch_.nearest(1, to);
  if (pitch_.framesTo(other, to) < pitch_.framesTo(first, to)) first = other;
  frames = std::max(frames, pitch_.framesTo(first, to) + 3);
  pitch_.attackers = sideOf(first);
  control(first, flightTo(to, 0, arc, frames), frames, actions::trap);
}
}  // namespace sim
