/*
 * Runs the match clock and supplies what the moves are built from: dice, captions, possession and
 * the flight of the ball. playUntil() carries out one move after the other, a queued restart or
 * else decide(). tick() records a frame and throws when the period is up, which abandons the move
 * wherever it stands and lets endHalf() queue the second half or finish the match. give() makes a
 * player the holder and his side the attackers; kick() ends as the ball leaves him, and fly(),
 * meet() or control() take it from there.
 */
#include "standin/match/Play.h"

#include <utility>

namespace sim {
Play::Play(Setup given) : setup(std::move(given)), random_(setup.seed), whistleAt_(setup.frames / 2) {
  restartWith([this] { kickOff(0, Special::firstHalf); });
}

void Play::playUntil(int frame) {
  while (!over_ && pitch_.now() < frame) {
    try {
      // Emptied before it runs, so that the restart can itself queue another.
      if (auto restart = std::exchange(restart_, {})) {
        // With fewer than 12 frames left this wait runs into the whistle, so the restart isn't
        // begun.
        if (timeLeft() < 12) wait(timeLeft());
        restart();
      } else {
        decide();
      }
    } catch (Whistle) {
      endHalf();
    }
  }
}

void Play::endHalf() {
  Frame& last = pitch_.frames.back();
  last.specialPlayer = -1;
  if (whistleAt_ < setup.frames) {
    last.special = Special::halfTime;
    whistleAt_ = setup.frames;
    pitch_.ends = -1;
    return restartWith([this] { kickOff(1, Special::secondHalf); });
  }
  last.special = Special::fullTime;
  if (setup.knockout && score[0] == score[1]) shootOut();
  // Fetched again, since a shoot-out appends frames and may leave `last` dangling.
  pitch_.frames.back().special = Special::end;
  over_ = true;
}

void Play::tick() {
  statistics[pitch_.attackers].possession++;
  pitch_.step();
  if (timeLeft() == 0) throw Whistle{};
}

void Play::wait(int frames) {
  while (frames-- > 0) tick();
}

void Play::boost(int side, double attack, double defence, int frames) {
  boosts_.push_back({side, attack, defence, pitch_.now() + frames});
}

// The library's distributions differ from one compiler to the next.
double Play::dice(double from, double to) { return from + (to - from) * (random_() / 4294967296.0); }

bool Play::succeeds(double chance) {
  int side = pitch_.attackers;
  double ratio =
      std::max(1, setup.teams[side].playedPower()) / std::max(1.0, 1.0 * setup.teams[1 - side].playedPower());
  ratio *= setup.teams[side].edge / setup.teams[1 - side].edge;
  for (const Boost& boost : boosts_)
    if (pitch_.now() < boost.until) ratio *= boost.side == side ? boost.attack : 1 / boost.defence;
  // Power shifts the odds, not the chance itself: 0.4 means odds of 0.667, and a ratio of 1.2
  // multiplies them by 1.44 to 0.96, a chance of 0.49. A chance of 0 never succeeds; it must stay
  // below 1, where the odds would divide by zero.
  double odds = chance / (1 - chance) * std::clamp(ratio * ratio, 0.3, 2.2);
  return dice() < odds / (1 + odds);
}

void Play::say(Call call, int player, bool isGoal) {
  // One caption per frame: a later call on the same frame replaces the earlier one.
  if (!captions.empty() && captions.back().frame > pitch_.now()) captions.pop_back();
  captions.push_back({pitch_.now() + 1, player, call, isGoal});
}

void Play::showOff(int player, std::initializer_list<Skill> fitting) {
  int skill = setup.teams[sideOf(player)].players[player % 11].skill;
  if (std::ranges::count(fitting, Skill{skill})) pitch_.showSkill(player, skill);
}

// The ball's position must be set first, as the focus and the heading are taken from it.
void Play::give(int player, Ball ball) {
  passer_ = holder_;
  holder_ = pitch_.named[0] = player;
  pitch_.named[1] = -1;
  pitch_.attackers = sideOf(player);
  pitch_.focus = pitch_.ball;
  heldSince_ = pitch_.now();
  ball_ = ball;
  heading_ = towards(pitch_.at(player), pitch_.ball);
  stride_ = 0;
}

// One frame of a run with the ball. It runs ahead of him after each touch, and he slows down to turn.
void Play::carry(Vec way, double speed) {
  constexpr double lead[] = {10, 8, 7, 11, 14, 15, 13}, turn = 0.5;
  double along = heading_.dot(way);
  // The sideways half turns him by about 27 degrees a frame; once within about 26 he takes the
  // wanted direction at once.
  heading_ = along > 0.9 ? way : (heading_ + heading_.left() * (heading_.left().dot(way) > 0 ? turn : -turn)).unit();
  Vec before = pitch_.velocity(holder_), at = pitch_.at(holder_);
  Vec velocity = before + (heading_ * (along > 0.5 ? speed : 2.5) - before).limited(2);
  velocity = (inField(at + velocity, 6) - at).limited(sprint);
  pitch_.glide(holder_, velocity);
  if (stride_ % 7 == 0) pitch_.act(holder_, actions::touch.right(stride_ % 2));
  Vec ball = inField(at + velocity + heading_ * lead[stride_++ % 7], 2);
  pitch_.ball = pitch_.ball + (ball - pitch_.ball).limited(14);
  pitch_.height = 0;
  pitch_.focus = inField(pitch_.ball + velocity * 4, 0);
  tick();
}

// From wherever the holder is up to the moment in which the ball leaves him.
void Play::kick(const Action& action, Vec aim) {
  Vec way = towards(pitch_.at(holder_), aim);
  if (ball_ == Ball::atFeet) {
    while (heading_.dot(way) < 0.97) carry(way, 4.5);
  } else if (ball_ == Ball::dead) {
    way = towards(pitch_.ball, aim);
    bool runsUp = pitch_.ball.length() > 0;  // not at the kick-off
    // From 38 behind the ball, 5 frames at 4.5 bring him 22.5 closer, to the same 15.5 at which he
    // starts a kick-off.
    pitch_.place(holder_, pitch_.ball - way * (runsUp ? 38 : 15.5));
    wait(10);
    if (runsUp) pitch_.glide(holder_, way * 4.5, 5);
    wait(5);
  } else {
    pitch_.ball = pitch_.at(holder_) + way * action.reach;
  }
  pitch_.still = false;
  Vec from = pitch_.ball, contact = ball_ == Ball::atFeet ? inField(from + way * (1.5 * action.contact), 2) : from;
  double fromHeight = pitch_.height;
  pitch_.act(holder_, action);
  // Brings him to `reach` behind the ball in `contact` frames, which must therefore be above 0.
  pitch_.glide(holder_, (contact - way * action.reach - pitch_.at(holder_)) * (1.0 / action.contact), action.contact);
  for (int i = 0; i <= action.contact; i++) {
    double share = 1.0 * i / action.contact;
    pitch_.ball = mix(from, contact, (i + 1.0) / (action.contact + 1));
    pitch_.height = fromHeight + (action.height - fromHeight) * share;
    tick();
  }
}

// On the grass it slows down more than in the air.
Vec Play::Flight::at(int frame) const {
  double t = 1.0 * frame / frames;
  // Faster at first and slower at the end, yet exactly at `to` when t is 1. After half its time a
  // rolling ball has covered 59% of the way, one in the air 53%.
  return mix(from, to, t * (1 + (arc > 0 ? 0.12 : 0.35) * (1 - t)));
}

double Play::Flight::heightAt(int frame) const {
  double t = 1.0 * frame / frames;
  return fromHeight + (toHeight - fromHeight) * t + 4 * arc * t * (1 - t);
}

Play::Flight Play::flightTo(Vec to, double height, double arc, int frames) const {
  return {pitch_.ball, to, pitch_.height, height, arc, std::max(frames, 1)};
}

// The player's action starts in time to meet the ball at the frame `until`.
void Play::fly(const Flight& flight, int until, int player, const Action& action) {
  for (int i = 1; i <= until; i++) {
    // With contact 4 and `until` 12 the action starts at frame 8. If `until` isn't above the
    // contact, it doesn't start at all.
    if (player >= 0 && i == until - action.contact) pitch_.act(player, action);
    pitch_.ball = flight.at(i);
    pitch_.height = flight.heightAt(i);
    tick();
  }
}

void Play::meet(int player, const Flight& flight, int frame, const Action& action) {
  pitch_.focus = flight.at(frame);
  pitch_.named[1] = player;
  // Sends him beyond the meeting point by the action's reach, and a frame early, so that the ball
  // arrives in front of him.
  pitch_.send(player, pitch_.focus + towards(flight.from, flight.to) * action.reach, frame - 1);
  fly(flight, frame, player, action);
}

void Play::control(int player, const Flight& flight, int frame, const Action& action) {
  meet(player, flight, frame, action);
  give(player);
  int settling = pitch_.height > 5 ? 5 : 1;
  fly(flightTo(inField(pitch_.at(player) + heading_ * 8, 2), 0, pitch_.height / 4, settling), settling);
}
}  // namespace sim
