#pragma once
#include "builder/models/Stance.h"

namespace models {

// A motion as its keys give it, and the frames that follow from them.
struct Clip {
  struct Plant {  // a foot that keeps its place on the ground from one frame to another
    char side;
    int from, to;
  };

  int length = 0;
  bool loops = false;
  float speed = 0;  // of the player over the ground, in scene units a frame
  std::map<int, Stance> keys;
  std::vector<Plant> plants;

  Clip mirrored() const;
  void completeStride();  // the second half is the first with left and right exchanged

  // A pose for each frame. `body` is the figure in its bind pose; it is kept on the ground.
  std::vector<Pose> bake(const Skeleton& skeleton, const Model& body) const;

  // How far a planted foot slides in a frame at worst, in scene units, when the player moves at `speed`.
  float sliding(const Skeleton& skeleton, const std::vector<Pose>& frames) const;

 private:
  Stance at(int frame) const;
  bool throughout(const Plant& plant) const { return plant.to - plant.from + 1 >= length; }
  int wrapped(int frame) const { return loops ? (frame % length + length) % length : glm::clamp(frame, 0, length - 1); }
  void holdFoot(const Plant& plant, const Skeleton& skeleton, const std::vector<Pose>& frames,
                std::vector<vec3>& ankles) const;
};

}  // namespace models
