/*
 * Looks up bones and converts poses between parent and figure space, relying on parents standing
 * before their children.
 */
#include "builder/models/Skeleton.h"

namespace models {

int Skeleton::find(const std::string& name) const {
  for (size_t i = 0; i < bones.size(); ++i)
    if (bones[i].name == name) return int(i);
  throw std::runtime_error("models/body.txt has no bone '" + name + "'");
}

Pose Skeleton::upright() const {
  Pose pose;
  for (const Bone& bone : bones) pose.push_back({bone.joint - (bone.parent < 0 ? vec3(0) : bones[bone.parent].joint)});
  return pose;
}

Pose Skeleton::inFigure(const Pose& local) const {
  Pose pose = local;
  // The parent's entry is already in figure space when its child is reached; a root keeps its
  // local place.
  for (size_t i = 0; i < bones.size(); ++i)
    if (bones[i].parent >= 0) pose[i] = pose[bones[i].parent] * local[i];
  return pose;
}

Pose movesBetween(const Pose& from, Pose to) {
  for (size_t i = 0; i < to.size(); ++i) to[i] = to[i] * from[i].inverse();
  return to;
}

}  // namespace models
