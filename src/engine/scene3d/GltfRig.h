#pragma once
#include "base/Ref.h"
#include "scene3d/GltfFile.h"

namespace scene3d {

// The bones of a glTF file and their key frames. Bones are the nodes without a mesh below the armature, which is the
// parent of the topmost joint; so a bone that moves no vertex is one too.
struct GltfRig {
  explicit GltfRig(GltfFile& file);

  Ref<Skeleton> skeleton;  // null: the file has none
  Ref<Timeline> timeline;
  int armature = -1;                         // -1: the scene itself
  std::vector<int> boneOfNode, boneOfJoint;  // -1: it is no bone

 private:
  void addBones(GltfFile& file, const std::vector<int>& nodes, int parentBone);
  void addAnimation(GltfFile& file, const tinygltf::Animation& animation);

  std::vector<Transform> rest_;
};

}  // namespace scene3d
