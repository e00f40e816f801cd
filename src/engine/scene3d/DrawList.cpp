/*
 * Walks the visible nodes of a scene and lists the surfaces to draw, sorted by blending, order and
 * distance. The camera's matrix is fetched first, as culling and distances depend on it. Skinned
 * models also leave their matrices in `boneRows`, which the items refer to by index.
 */
#include "scene3d/DrawList.h"

#include <algorithm>

namespace scene3d {
namespace {
bool inView(const Box& box, const glm::mat4& toClip) {
  unsigned beyondAll = ~0u;  // a bit for each plane of the frustum
  for (int corner = 0; corner < 8 && beyondAll; corner++) {
    glm::vec4 p = toClip * glm::vec4(box.corner(corner), 1);
    // A box is dropped only if all its corners are beyond one and the same plane; a single corner
    // within clears that plane's bit. Nothing is tested against the far plane.
    beyondAll &= (p.x < -p.w) | (p.x > p.w) << 1 | (p.y < -p.w) << 2 | (p.y > p.w) << 3 | (p.z < -p.w) << 4;
  }
  return !beyondAll;
}

// Around the bones, with room for the flesh on them.
Box roughBounds(const Model& model) {
  Box rest = model.Node::bounds(), box;
  float room = glm::distance(rest.min, rest.max) / 4;
  for (const glm::mat4& bone : model.pose()) box.include(bone[3]);
  return {box.min - room, box.max + room};
}

// What is opaque goes from near to far, so that hidden pixels fail the depth test; what is blended the other way.
auto drawingOrder(const DrawList::Item& item) {
  const Material& material = *item.surface->material;
  // False sorts before true, so opaque surfaces come first. Blended ones at 10 and 50 get the keys
  // -10 and -50, which puts the farther one first.
  return std::tuple(material.blended, material.order, material.blended ? -item.distance : item.distance);
}
}  // namespace

void DrawList::collect(const Scene& scene) {
  viewProjection = scene.viewProjection();
  items.clear();
  boneRows.clear();
  addNode(scene.root(), glm::mat4(1));
  // Stable, so that surfaces with equal keys keep the order of the scene.
  std::ranges::stable_sort(items, {}, drawingOrder);
}

void DrawList::addNode(const Node& node, const glm::mat4& world) {
  if (!node.surfaces.empty()) addSurfaces(node, world);
  // An invisible child hides all that is below it.
  for (auto& child : node.children())
    if (child->visible) addNode(*child, world * node.fromChild(*child));
}

void DrawList::addSurfaces(const Node& node, const glm::mat4& world) {
  auto model = dynamic_cast<const Model*>(&node);
  glm::mat4 toClip = viewProjection * world;
  size_t firstRow = boneRows.size();
  float smallFrom = INFINITY;  // a distance
  if (model) {
    if (!inView(roughBounds(*model), toClip)) return;
    Box rest = model->Node::bounds();
    // At a view of 45 degrees, a model 2 high and unscaled counts as small beyond 14, where the
    // screen spans about 11.6.
    smallFrom = 7 * (rest.max.y - rest.min.y) * glm::length(world[1]);
    for (size_t bone = 0; bone < model->skeleton().size(); bone++) {
      glm::mat4 rows = glm::transpose(model->pose()[bone] * model->skeleton().inverseBinds[bone]);
      // The fourth row of such a matrix is always 0, 0, 0, 1, so three are enough. All surfaces of
      // the model share these rows.
      boneRows.insert(boneRows.end(), {rows[0], rows[1], rows[2]});
    }
  }
  for (const Surface& surface : node.surfaces) {
    const Box& box = surface.geometry->bounds;
    // With this projection w is the depth along the camera's view, here of the box's centre. A
    // value that isn't finite must not reach the sort, whose order it would break.
    float distance = (toClip * glm::vec4((box.min + box.max) / 2.f, 1)).w;
    if (std::isfinite(distance) && (model || inView(box, toClip)))
      items.push_back({&surface, world, distance, distance > smallFrom, firstRow, boneRows.size() - firstRow});
  }
}

}  // namespace scene3d
