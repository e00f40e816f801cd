/*
 * Reads the player's description and builds skinned meshes from it. The constructor fills the
 * skeleton, the lofts and the hair styles; figure takes its nodes from bones, turns each fitting
 * loft into a mesh with meshOf and bakes occlusion over the result. Paired parts are described for
 * the left side alone, under a name that ends in '*', and mirrored for the right. Lofts are
 * described around the upright skeleton and then moved into the bind pose, where the arms are
 * spread.
 */
#include "builder/models/Body.h"

namespace models {
namespace {

constexpr float bindSpread = 40;  // degrees: halfway between hanging and raised arms, so that neither wrings the sleeve
constexpr float gloveThickness = .55f;

// "arm*" becomes "armL" or "armR"; a name without the star stays as it is.
std::string onSide(std::string name, char side) {
  if (name.ends_with('*')) name.back() = side;
  return name;
}

// The names under which the game and other tools know the bones.
std::string nodeName(std::string bone) {
  if (bone == "hips") return "Bip001";
  if (bone == "ball") return "Bip002";
  bone[0] = char(std::toupper(bone[0]));
  return "Bip001 " + bone;
}

// Relies on readBone storing the right bone directly after its left one, so that adding one to the
// index changes sides.
Mesh otherSide(Mesh mesh, const Skeleton& skeleton) {
  for (Vertex& vertex : mesh.vertices) {
    vertex.position.x *= -1;
    vertex.normal.x *= -1;
    for (int* bone : {&vertex.bone, &vertex.otherBone})
      if (skeleton.bones[*bone].name.ends_with('L')) ++*bone;
  }
  // Negating x reverses the winding of the triangles, which would then face inwards.
  mesh.turnInsideOut();
  return mesh;
}

// The shirt's shoulders go along with the arms.
void hangOnArms(Mesh& shirt, const Skeleton& skeleton) {
  for (Vertex& vertex : shirt.vertices) {
    const vec3 at = vertex.position;
    // Zero up to 11 from the middle or up to a height of 134, and the full .22 from 18 and 147 on.
    // At x = 14.5 and y = 150 the share is .11.
    const float share = .22f * glm::smoothstep(11.f, 18.f, std::abs(at.x)) * glm::smoothstep(134.f, 147.f, at.y);
    if (share <= 0) continue;
    vertex.otherBone = skeleton.find(at.x > 0 ? "armL" : "armR");
    vertex.otherShare = share;
  }
}

}  // namespace

Body::Body(const std::filesystem::path& file) {
  // Rings and bumps belong to the loft read last, so they must follow its line. Words left over
  // after a line has been read are an error.
  for (Words& line : Words::ofFile(file)) {
    if (line.take("bone")) {
      readBone(line);
    } else if (line.take("loft")) {
      readLoft(line);
    } else if (line.take("hair")) {
      // A braced list is evaluated from left to right, so the numbers in the line must stand in
      // the order of HairStyle's fields.
      hairStyles_.push_back({int(line.number()), line.number(), line.number(), line.number(), line.number(),
                             line.number(), line.number(), line.number(), line.number()});
    } else if (lofts_.empty()) {
      line.fail("this belongs to no loft");
    } else if (line.take("bump")) {
      lofts_.back().bumps.push_back({line.point(), line.point()});
    } else {
      readRing(line);
    }
    if (!line.empty()) line.fail("'" + line.word() + "' is too much");
  }
}

void Body::readBone(Words& line) {
  const std::string name = line.word(), parent = line.word();
  const vec3 joint = line.point();
  for (char side : std::string_view(name.ends_with('*') ? "LR" : "L")) {
    // A parent is looked up among the bones read so far and must therefore come before its
    // children. For a starred name the right bone follows the left with x negated.
    skeleton_.bones.push_back({onSide(name, side), parent == "-" ? -1 : skeleton_.find(onSide(parent, side)),
                               joint * vec3(side == 'L' ? 1 : -1, 1, 1)});
  }
}

void Body::readLoft(Words& line) {
  Loft& loft = lofts_.emplace_back(Loft{line.word(), int(line.number())});
  if (!line.take("flat")) loft.lie = line.take("bent") ? Loft::Lie::bent : Loft::Lie::along;
  if (loft.lie == Loft::Lie::along && !line.take("along")) line.fail("rings lie flat, bent or along");
  loft.exponent = line.number();
  loft.face = line.take("face");
  // The area is given in 512ths: 128 becomes 0.25. Lofts of the face have none.
  if (!loft.face) loft.area = vec4{line.number(), line.number(), line.number(), line.number()} / 512.f;
  loft.fineOnly = line.take("fine");
  loft.coarseOnly = line.take("coarse");
}

void Body::readRing(Words& line) {
  Loft::Ring ring{line.point(), line.point()};
  // Starred names mean the left bone here, since otherSide makes the right half later. With one
  // bone named, both indices point to it.
  ring.bone = ring.otherBone = skeleton_.find(onSide(line.word(), 'L'));
  if (!line.empty()) {
    ring.otherBone = skeleton_.find(onSide(line.word(), 'L'));
    ring.otherShare = line.number();
  }
  lofts_.back().rings.push_back(ring);
}

Pose Body::bindPose() const {
  Pose pose = skeleton_.upright();
  pose[skeleton_.find("armL")].rotation = turned(zAxis, bindSpread);
  pose[skeleton_.find("armR")].rotation = turned(zAxis, -bindSpread);
  return pose;
}

Model Body::bones() const {
  const Pose pose = bindPose();
  Model model{.nodes = {{.name = "figure", .transform = {.scale = figureScale}}}, .bind = skeleton_.inFigure(pose)};
  // Node 0 is "figure", so bone i becomes node i + 1, and a root's parent of -1 turns into 0.
  for (size_t i = 0; i < pose.size(); ++i)
    model.nodes.push_back({nodeName(skeleton_.bones[i].name), skeleton_.bones[i].parent + 1, pose[i]});
  return model;
}

Mesh Body::meshOf(Loft loft, bool fine, bool keeper) const {
  if (loft.rings.size() < 2) throw std::runtime_error("the loft '" + loft.name + "' needs two rings");
  // The loft came by value, so widening the hand for a keeper's glove leaves the stored one alone.
  for (Loft::Ring& ring : loft.rings)
    if (keeper && ring.bone == skeleton_.find("handL")) ring.radii += gloveThickness;
  // The order matters: the sleeve weights come after the move, or they would bend the shirt while
  // it is put into the bind pose, and mirroring comes last so that the other side inherits the
  // finished normals.
  Mesh mesh = skinned(loft.mesh(fine), movesBetween(skeleton_.inFigure(skeleton_.upright()), bones().bind));
  mesh.smoothNormals();
  if (loft.name == "shirt") hangOnArms(mesh, skeleton_);
  if (loft.name.ends_with('*')) mesh.add(otherSide(mesh, skeleton_));
  return mesh;
}

Model Body::figure(bool fine, bool keeper) const {
  Model model = bones();
  // `loft.face` serves as the index of mesh and material: 0 for the body, 1 for the face.
  model.materials = {{.name = "m_3", .shaded = true}, {.name = "m_2", .shaded = true}};
  std::vector<Mesh> meshes{{.material = 0}, {.material = 1}};
  for (const Loft& loft : lofts_)
    if (fine ? !loft.coarseOnly : !loft.fineOnly) meshes[loft.face].add(meshOf(loft, fine, keeper));
  // Needs all lofts in place, as they darken one another.
  bakeOcclusion(meshes);
  // This has to stay the last node: distantBody and the ground check in Clip.cpp fetch it with
  // nodes.back().
  model.nodes.push_back({.name = "SP", .parent = 0, .meshes = std::move(meshes), .skinned = true});
  return model;
}

Node Body::distantBody(bool keeper) const {
  Body sparse = *this;
  std::erase_if(sparse.lofts_, [](const Loft& loft) { return loft.name == "thumb*" || loft.name == "ear*"; });
  for (Loft& loft : sparse.lofts_) {
    // Halves the sides, but not below 5 and never to more than there were: 12 gives 6, 8 gives 5,
    // 4 stays 4.
    loft.sides = std::min(loft.sides, std::max(5, loft.sides / 2));
    if (loft.face) continue;                                  // it would come through the hair
    for (Loft::Ring& ring : loft.rings) ring.radii *= 1.06f;  // fewer sides make a thinner outline
  }
  Node node = sparse.figure(false, keeper).nodes.back();
  node.name = "SP_far";
  return node;
}

}  // namespace models
