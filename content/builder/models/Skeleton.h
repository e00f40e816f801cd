#pragma once
#include "builder/models/Model.h"

namespace models {

// The bones of a player, in centimetres: x to his left, y up, z forward. The last one carries the ball.
struct Skeleton {
  struct Bone {
    std::string name;  // as the sources call it: "head", "shinL"
    int parent;        // comes earlier; -1 for none
    vec3 joint;        // standing upright with hanging arms
  };
  std::vector<Bone> bones;

  int find(const std::string& name) const;
  Pose upright() const;                    // each bone in the space of its parent
  Pose inFigure(const Pose& local) const;  // each bone in the space of the figure
};

constexpr float figureScale = 0.16f;  // scene units to a centimetre

// What leads each bone from one pose to another, both in the space of the figure.
Pose movesBetween(const Pose& from, Pose to);

}  // namespace models
