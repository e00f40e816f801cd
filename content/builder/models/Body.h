#pragma once
#include "builder/models/Loft.h"

namespace models {

// The player of models/body.txt: his bones, his body and his hair styles.
class Body {
 public:
  explicit Body(const std::filesystem::path& file);

  const Skeleton& skeleton() const { return skeleton_; }
  Model bones() const;  // nothing but the nodes that an animation moves
  Model figure(bool fine, bool keeper) const;
  Node distantBody(bool keeper) const;  // "SP_far": half the triangles of the coarse figure's "SP"
  Model hairStyles() const;             // "mat_1" and so on, in the space of the head's bone

 private:
  struct HairStyle {
    int number;
    float thickness, top, quiff, crest, knot, roughness, brow, length;
  };

  void readBone(Words& line);
  void readLoft(Words& line);
  void readRing(Words& line);
  Pose bindPose() const;
  Mesh meshOf(Loft loft, bool fine, bool keeper) const;
  Mesh hair(const HairStyle& style) const;

  Skeleton skeleton_;
  std::vector<Loft> lofts_;
  std::vector<HairStyle> hairStyles_;
};

// Darkens the vertices by how much of the meshes stands close before them.
void bakeOcclusion(std::vector<Mesh>& meshes);

}  // namespace models
