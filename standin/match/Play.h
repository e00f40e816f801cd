#pragma once
#include <functional>
#include <random>

#include "standin/match/Pitch.h"

namespace sim {
struct Caption {
  int frame, player;
  Call call;
  bool isGoal;
};
struct Goal {
  int frame;
  std::array<int, 2> score;
};
struct Statistics {
  int shots = 0, onTarget = 0, possession = 0, passes = 0, tackles = 0, corners = 0, fouls = 0, offsides = 0;
};

// The course of a match, one move after the other: a run with the ball, a pass, a duel, a shot, a restart. Positions
// decide what a move can be, and dice, loaded by the teams' power, how it ends. Then it is acted out on the pitch.
class Play {
 public:
  explicit Play(Setup setup);
  Play(const Play&) = delete;

  Setup setup;  // its teams may be changed between moves
  std::vector<Caption> captions;
  std::vector<Goal> goals;
  std::array<int, 2> score{};
  std::array<Statistics, 2> statistics;

  const std::vector<Frame>& frames() const { return pitch_.frames; }  // the first is frame 1
  bool over() const { return over_; }
  void playUntil(int frame);                                        // and to the end of that move
  void boost(int side, double attack, double defence, int frames);  // factors of its power

 private:
  struct Whistle {};  // thrown out of whatever move is under way
  struct Boost {
    int side;
    double attack, defence;
    int until;
  };
  struct Flight {
    Vec from, to;
    double fromHeight, toHeight, arc;
    int frames;
    Vec at(int frame) const;
    double heightAt(int frame) const;
  };
  enum class Ball { atFeet, dead, inHands };
  enum class Shot { goal, held, parried, wide };

  // Play.cpp: time, dice and the ball
  void endHalf();
  void tick();
  void wait(int frames);
  int timeLeft() const { return whistleAt_ - pitch_.now(); }
  double dice(double from = 0, double to = 1);
  bool succeeds(double chance);  // for the attackers; `chance` holds between equal teams
  void say(Call call, int player, bool isGoal = false);
  void showOff(int player, std::initializer_list<Skill> fitting);  // if his skill is one of those
  void give(int player, Ball ball = Ball::atFeet);
  void carry(Vec way, double speed);
  void kick(const Action& action, Vec aim);
  Flight flightTo(Vec to, double height, double arc, int frames) const;
  void fly(const Flight& flight, int until, int player = -1, const Action& action = {});
  void meet(int player, const Flight& flight, int frame, const Action& action);
  void control(int player, const Flight& flight, int frame, const Action& action);

  // OpenPlay.cpp
  void decide();
  void dribble();
  bool duel();
  void foul(int culprit);
  int bestReceiver(double reach);
  Vec runOf(int player) const;
  double laneWidth(Vec to) const;
  void pass(int receiver, std::optional<Action> action = {});
  bool intercepted(const Flight& flight);
  void cross();
  void loose(Vec to, double arc);

  // Shots.cpp
  void shoot();
  void finish(double chance);
  Shot strike(double chance);
  void beatKeeper(bool scores);
  Shot save();
  void countGoal(int scorer);
  void shootOut();

  // Restarts.cpp
  void restartWith(std::function<void()> restart) { restart_ = std::move(restart); }
  void setUp(Special special, int taker, Vec spot);
  void keepAway(Vec spot);
  void kickOff(int side, Special special);
  void wentOut(Vec where, int lastSide);
  void corner(int side, Vec spot);
  void freeKick(int side, Vec spot, Special special);
  void setUpPenalty(int taker);

  Pitch pitch_{setup.teams};
  std::mt19937 random_;
  std::vector<Boost> boosts_;
  std::function<void()> restart_;  // the next move, when the ball is dead
  int whistleAt_;
  bool over_ = false;

  int holder_ = 0, heldSince_ = 0, passer_ = -1;
  Ball ball_ = Ball::dead;
  Vec heading_;
  int stride_ = 0;  // frames of his run with the ball
};
}  // namespace sim
