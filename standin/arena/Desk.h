#pragma once
#include "standin/arena/Live.h"
#include "standin/arena/Room.h"

namespace arena {
// Where an account stands with its match: `account.get<Desk>()`.
struct Desk {
  enum State { none, searching, paired, lineup, playing };  // as `MatchBasisInfoVO` counts

  State state = none;
  double since = 0;
  Room room;
  Fixture fixture;
  std::unique_ptr<Live> live;   // stays after its end, for replays
  std::unique_ptr<Scope> next;  // the room's next step
  Recording video;              // what he watches while there is no live match
  int64_t lastId = 100;

  void enter(State entered);
  Value basis() const;
};

// The two teams; in the account's own match with what their routines gain against each other.
std::array<sim::Team, 2> teamsOf(Account& account, const Fixture& fixture);

// With the next id, and with what a scene has wished for.
sim::Setup setupOf(Account& account, const Fixture& fixture);
}  // namespace arena
