#pragma once
#include "standin/arena/Side.h"
#include "standin/match/Match.h"

// The same fixture always has the same course.
namespace arena {
struct Fixture {
  int type = 0;  // a row of "matchInfo"
  Side home, away;
  unsigned seed = 1;
  bool knockout = false;  // a draw goes on to penalties, whose goals count in the score
  bool isLesson = false;  // of the tutorial: short, in fine weather, and won if it is left alone
  int seat = 0;           // the account's own, 0 at home and 1 away; who watches supports the home side

  Side& own() { return seat ? away : home; }
  Side& other() { return seat ? home : away; }
  const Side& own() const { return seat ? away : home; }
  const Side& other() const { return seat ? home : away; }
};

struct Score {
  int home = 0, away = 0;
};
Score quickScore(int homePower, int awayPower, unsigned seed, bool knockout = false);  // by dice: for whole tables

struct Recording {
  int64_t id = 0;
  std::string path;  // of its one package, on the web server: a `MatchVideoVO::matchUrl`
  Score score;
  int seconds = 0;
  std::vector<sim::Match::Row> statistics;
};
// Matches that the account doesn't play itself.
Recording record(Account& account, const Fixture& fixture);  // plays it, which takes some 50 ms
void showRecording(Account& account, const Fixture& fixture);

// He joins it as a spectator on the side of the home team, a little after its kick-off. Returns the basis, for 9019.
Value watch(Account& account, const Fixture& fixture);
}  // namespace arena
