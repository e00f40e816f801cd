#pragma once
#include <optional>

#include "standin/match/Actions.h"
#include "standin/match/Team.h"

namespace sim {
// Players are numbered from 0 to 21, the home side first, each side's goalkeeper before the others.
constexpr int sideOf(int player) { return player / 11; }
constexpr int keeperOf(int side) { return side * 11; }
constexpr bool isKeeper(int player) { return player % 11 == 0; }

struct Frame {
  struct Figure {
    Vec at;
    int action = 0;  // on the frame on which it starts; negative when it doesn't touch the ball
    int skill = 0;   // positive when it begins, negative when it ends
    bool named = false;
  };
  Vec ball;
  double height = 0;
  std::array<Figure, 22> players;
  Special special = Special::none;
  int specialPlayer = -1;
};

// How 22 players move. Whoever has no order keeps his place in the team's shape, which shifts with the ball.
class Pitch {
 public:
  explicit Pitch(const std::array<Team, 2>& teams) : teams_(teams) {}

  Vec ball;
  double height = 0;
  Vec focus;           // where the ball is or will arrive
  int attackers = 0;   // the side that has it
  int ends = 1;        // 1 while the home side attacks towards +x, then -1
  bool still = false;  // the ball is dead: nobody moves without an order
  int named[2] = {-1, -1};
  std::vector<Frame> frames;

  int now() const { return static_cast<int>(frames.size()); }
  double forward(int side) const { return side == 0 ? ends : -ends; }
  Vec goalFor(int side) const { return {forward(side) * goalLine, 0}; }  // the one that it attacks
  Vec at(int player) const { return bodies_[player].at; }
  Vec velocity(int player) const { return bodies_[player].velocity; }
  bool isBusy(int player) const { return now() < bodies_[player].busyUntil; }
  double offsideLine(int side) const;                    // how far forward it may stand
  int framesTo(int player, Vec point) const;             // at a sprint
  int nearest(int side, Vec point, int but = -1) const;  // of the outfield players who are on their feet

  // Orders; they take effect with the next step.
  void send(int player, Vec to, int frames);  // to be there after that time
  void glide(int player, Vec velocity, int frames = 1);
  void act(int player, const Action& action, bool touches = true);
  void showSkill(int player, int skill);
  void mark(Special special, int player = -1);
  void place(int player, Vec at) { bodies_[player] = {.at = at, .skill = bodies_[player].skill}; }  // only at a cut
  void takeShape();                                                                                 // the same

  void step();  // moves everybody and records a frame

 private:
  struct Body {
    Vec at, velocity;
    std::optional<Vec> errand;
    int errandUntil = 0;
    Vec glide;
    int glideUntil = 0, busyUntil = 0;
    int skill = 0, skillUntil = 0;
  };
  Vec placeInShape(int player) const;
  Vec freeWish(int player, int presser, int cover) const;
  Vec nextVelocity(int player, int presser, int cover) const;

  const std::array<Team, 2>& teams_;
  std::array<Body, 22> bodies_;
  Frame next_;
};
}  // namespace sim
