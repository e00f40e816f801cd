/*
 * Turns stored orders into the movement of 22 players, one frame at a time. Orders wait in a
 * player's body or in the frame being prepared; step() asks nextVelocity() for each player, moves
 * him and appends the frame. The number of recorded frames is the clock, so deadlines are frame
 * counts and time advances only with a step. Players without an order head for the place that
 * placeInShape() derives from the focus, the rivals and the offside line. The ball isn't moved
 * here: callers set it and its height before the step.
 */
#include "standin/match/Pitch.h"

#include <utility>

namespace sim {
namespace {
constexpr double jog = 6, burst = 2.4, ease = 0.8;  // a speed; accelerations with and without an order
constexpr int skillFrames = 40;
}  // namespace

// Measured towards the goal that `side` attacks: the furthest of the halfway line, the ball and
// the rival outfield players. With the ball at 100 and the deepest defender at 250 it is 250.
double Pitch::offsideLine(int side) const {
  double line = std::max(0.0, ball.x * forward(side));
  for (int i = keeperOf(1 - side) + 1; !isKeeper(i); i++) line = std::max(line, at(i).x * forward(side));
  return line;
}

int Pitch::framesTo(int player, Vec point) const {
  Vec way = point - at(player);
  // `turn` is the change of velocity he needs. From a standstill to a full sprint it adds sprint /
  // (2 * burst) frames.
  double turn = (way.limited(sprint) - velocity(player)).length();
  double running = way.length() / (sprint - 0.6) + turn * turn / (2 * burst * sprint);
  return static_cast<int>(std::ceil(running)) + std::max(0, bodies_[player].busyUntil - now());
}

int Pitch::nearest(int side, Vec point, int but) const {
  int best = -1;
  double least = INFINITY;
  for (int i = keeperOf(side) + 1; !isKeeper(i); i++) {
    // Frames until he is free count as the distance he could have sprinted meanwhile.
    double far = distance(at(i), point) + sprint * std::max(0, bodies_[i].busyUntil - now());
    if (i == but || far >= least) continue;
    best = i;
    least = far;
  }
  return best;
}

void Pitch::send(int player, Vec to, int frames) {
  bodies_[player].errand = to;
  bodies_[player].errandUntil = now() + frames;
}

void Pitch::glide(int player, Vec velocity, int frames) {
  Body& body = bodies_[player];
  body.errand.reset();
  body.glide = velocity.limited(sprint);
  body.glideUntil = now() + frames;
}

void Pitch::act(int player, const Action& action, bool touches) {
  next_.players[player].action = touches ? action.id : -action.id;
  bodies_[player].busyUntil = now() + action.total;
}

void Pitch::showSkill(int player, int skill) {
  if (bodies_[player].skill) return;
  next_.players[player].skill = bodies_[player].skill = skill;
  bodies_[player].skillUntil = now() + skillFrames;
}

void Pitch::mark(Special special, int player) {
  next_.special = special;
  next_.specialPlayer = player;
}

// Twice, since attackers and markers go by each other.
void Pitch::takeShape() {
  for (int i = 0; i < 44; i++) place(i % 22, placeInShape(i % 22));
}

Vec Pitch::placeInShape(int player) const {
  int side = sideOf(player);
  if (isKeeper(player)) {
    Vec goal = goalFor(1 - side);
    return inField(goal + towards(goal, ball) * (16 + distance(goal, ball) * 0.06), 8);
  }
  // From here on x runs towards the goal that he attacks.
  Vec spot = teams_[side].players[player % 11].spot, play = focus * forward(side);
  // A spot at y 1215 gives depth 0, the back line, and y 330 gives 1, the front. Below, a wing
  // offset of 100 shrinks to 59, while 380 stays 380.
  double depth = (1215 - spot.y) / 885, wing = spot.x - 510;
  wing *= 0.45 + 0.55 * std::abs(wing) / 380;  // on the board the middle is spread out, to make room for the cards
  bool attacking = side == attackers;
  double back = attacking ? std::clamp(play.x - 380, -600.0, 170.0) : std::clamp(play.x - 250, -660.0, -70.0);
  double front = attacking ? std::clamp(play.x + 400, 40.0, 690.0) : std::clamp(play.x + 170, -300.0, 330.0);
  Vec place{back + (front - back) * depth, 0};
  if (attacking) place.x += std::abs(wing) * 0.22 * (1 - depth);  // the wings push up
  double width = attacking ? 1.08 : 0.76 - std::max(0.0, -place.x - 350) * 0.0007;
  place.y = wing * width + play.y * (attacking ? 0.14 : 0.3);
  place = place + Vec{std::sin(now() * 0.045 + player * 2.4), std::cos(now() * 0.034 + player * 1.7)} * 20;
  place = place * forward(side);

  Vec rival = at(nearest(1 - side, place));
  double near = std::max(0.0, 1 - distance(rival, place) / 150);
  // A rival 75 away gives near = 0.5, so the defender goes 40% of the way to a point 34 on the
  // goal side of him.
  if (!attacking) return inField(mix(place, rival + towards(rival, goalFor(1 - side)) * 34, near * 0.8), 20);
  place = place + towards(rival, place) * (near * 55);
  // Comes last, since stepping away from a marker may carry him past the line.
  place.x = std::min(place.x * forward(side), offsideLine(side) - 14) * forward(side);
  return inField(place, 30);
}

Vec Pitch::freeWish(int player, int presser, int cover) const {
  Vec to = placeInShape(player), goalSide = towards(focus, goalFor(attackers));
  bool chases = player == presser || player == cover;
  if (chases) to = inField(focus + goalSide * (player == presser ? 30 : 105), 10);
  Vec way = to - at(player);
  double top = chases || way.length() > 170 ? sprint - 0.7 : jog;
  Vec wish = (way * (chases || isKeeper(player) ? 0.22 : 0.09)).limited(top);
  for (int other = 0; other < 22; other++)
    if (double gap = distance(at(player), at(other)); other != player && gap < 24)
      wish = wish + towards(at(other), at(player)) * ((24 - gap) * 0.6);
  // Free players wish for 9% of the way per frame, so one less than about 12 from his place stands
  // still instead of creeping.
  return wish.length() < 1.1 ? Vec{} : wish;
}

Vec Pitch::nextVelocity(int player, int presser, int cover) const {
  const Body& body = bodies_[player];
  // The sequence of cases is the priority of orders: a glide beats an errand, and both beat being
  // busy, so a player can run to meet the ball while his action plays.
  if (now() < body.glideUntil) return body.glide;
  if (body.errand && now() < body.errandUntil) {
    // A little ahead of time, so that he slows down as he arrives.
    Vec wish = (*body.errand - body.at) * std::min(1.0, 1.3 / (body.errandUntil - now()));
    return body.velocity + (wish.limited(sprint) - body.velocity).limited(burst);
  }
  if (isBusy(player)) return body.velocity.length() < 0.5 ? Vec{} : body.velocity * 0.4;
  Vec wish = still ? Vec{} : freeWish(player, presser, cover);
  return body.velocity + (wish - body.velocity).limited(player == presser ? 1.3 : ease);
}

void Pitch::step() {
  int presser = nearest(1 - attackers, focus), cover = nearest(1 - attackers, focus, presser);
  if (focus.x * forward(attackers) < -goalLine + 150) presser = cover = -1;  // the goalkeeper is left alone
  for (int i = 0; i < 22; i++) {
    Body& body = bodies_[i];
    Frame::Figure& figure = next_.players[i];
    body.velocity = nextVelocity(i, presser, cover).limited(sprint);
    figure.at = body.at = body.at + body.velocity;
    figure.named = i == named[0] || i == named[1];
    if (body.skill && now() >= body.skillUntil) figure.skill = -std::exchange(body.skill, 0);
    bool watches = isKeeper(i) && !figure.named && body.velocity.length() < 1.5 && distance(body.at, ball) < 600;
    if (watches && !figure.action && !isBusy(i)) figure.action = -actions::ready.id;
  }
  next_.ball = ball;
  next_.height = height;
  // The exchange leaves an empty frame behind, so an action or a mark shows on one frame only.
  frames.push_back(std::exchange(next_, {}));
}
}  // namespace sim
