#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "standin/match/Vec.h"

namespace sim {
struct Player {
  int id = 0, number = 0;
  std::string name, face;
  int skinColor = 1, hairStyle = 1, hairColor = 1, height = 183, weight = 80, quality = 1, level = 1;
  int skill = 0;  // a row of "playerSkillInfo", which he shows now and then in a move that suits it
  Vec spot;       // as in "formationCoordinateInfo"
};

struct Team {
  struct Skill {
    int id = 0, level = 1, morale = 0;
  };
  int64_t roleId = 0;
  int id = 0;
  std::string name, emblem;
  int clothes = 0, trousers = 0, keeperClothes = 0, keeperTrousers = 0;
  int formation = 0, stance = 0, highLine = 1;
  int power = 1;
  int routineGain = 0;             // what its attack routine adds to that
  double edge = 1;                 // in the weather that suits it
  int awayClothes = 0;             // for a guest whose colour clashes
  std::array<Player, 11> players;  // the goalkeeper first
  std::vector<Skill> skills;       // of its coach

  int playedPower() const { return power + routineGain; }
};

struct Setup {
  int64_t id = 1;
  int kind = 6;               // the "type" of its row in "matchInfo"
  std::array<Team, 2> teams;  // home, away
  unsigned seed = 1;
  int frames = 2700;  // of both halves
  int weather = 1;
  bool knockout = false;
};
}  // namespace sim
