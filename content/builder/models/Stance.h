#pragma once
#include <array>

#include "builder/models/Skeleton.h"
#include "builder/models/Words.h"

namespace models {

// A pose in the words of models/motions.txt: angles in degrees, lengths in centimetres.
struct Stance {
  // Where the values of each word begin. Those of the ball are weights of the places where it can be.
  enum Index {
    body = 0,
    spine = 3,
    head = 6,
    legL = 8,
    legR = 13,
    armL = 18,
    armR = 22,
    lift = 26,
    shift = 27,
    atFootL = 29,
    atFootR,
    atHandL,
    atHandR,
    atHands,
    atHead,
    atChest,
    count
  };
  std::array<float, count> values{};

  // Changes what the rest of the line names.
  void read(Words& line, const std::map<std::string, Words>& poses, const Skeleton& skeleton);
  Stance mirrored() const;

  Pose pose(const Skeleton& skeleton) const;  // each bone in its parent's space; the hips are still at their own height
  vec3 ball(const Skeleton& skeleton, const Pose& inFigure) const;

 private:
  void reach(char side, vec3 target, const Skeleton& skeleton);
};

constexpr float ballRadius = 1.71f / figureScale;

}  // namespace models
