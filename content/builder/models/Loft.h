#pragma once
#include "builder/models/Skeleton.h"
#include "builder/models/Words.h"

namespace models {

// A limb or a garment: a skin stretched over rings. The head of models/body.txt tells what its words mean.
struct Loft {
  enum class Lie { flat, bent, along };
  struct Ring {
    vec3 centre, radii;  // to the side, the front and the back
    int bone = 0, otherBone = 0;
    float otherShare = 0;
  };
  struct Bump {
    vec3 centre;  // z: how far it stands out
    vec3 reach;   // to the side, up and down
  };

  std::string name;
  int sides = 0;
  Lie lie = Lie::flat;
  float exponent = 2;  // of the superellipse
  vec4 area{};         // in the kit's picture, from 0 to 1: left, top, width, height
  bool face = false, fineOnly = false, coarseOnly = false;
  std::vector<Ring> rings;
  std::vector<Bump> bumps;

  Mesh mesh(bool fine) const;
  vec3 surface(float degrees, float height) const;  // of a flat one that rises; degrees from the front to his left
};

}  // namespace models
