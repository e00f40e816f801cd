#pragma once
#include "scene3d/Animation.h"
#include "scene3d/Mesh.h"

// The scene is left-handed: x right, y up, z away from the viewer. Angles are degrees; positive ones turn z toward x,
// y toward z and x toward y.
namespace scene3d {

class Model;

// A place in the scene, and the surfaces drawn there if it has any. A parent holds its children. Position, rotation and
// scale are plain members, in the parent's space.
//
//   auto ring = library->find("ring")->clone();      ring->scale = {4, 1, 4};      player->add(ring);
class Node : public Transform, public std::enable_shared_from_this<Node> {
 public:
  explicit Node(std::string name = "") : name(std::move(name)) {}
  Node(const Node&) = delete;
  virtual ~Node();

  std::string name;
  bool visible = true;  // false hides all that is below it too
  std::vector<Surface> surfaces;

  Node* parent() const { return parent_; }
  const std::vector<Ref<Node>>& children() const { return children_; }
  void add(Ref<Node> child);  // takes it from its former parent; null is ignored
  void detach();
  bool inside(const Node& ancestor) const;
  Ref<Node> clone() const;  // with its children; geometry, materials and key frames are shared

  // These search the node itself and all below it, and give null when there is none.
  Ref<Node> find(std::string_view wanted);
  Ref<Model> findModel();  // the first with a skeleton
  Ref<Material> material(std::string_view wanted) const;

  glm::mat4 world() const;  // from its own space to the scene's
  glm::vec3 worldPosition() const { return world()[3]; }
  glm::vec3 worldForward() const { return glm::normalize(glm::vec3(world()[2])); }
  glm::vec3 forward() const { return rotation * glm::vec3(0, 0, 1); }  // its z axis, in the parent's space

  // Moves its z axis that share of the way to `direction`, which is not normalised first, and its y axis toward `up`.
  // Nothing happens when that leaves no direction.
  void lookAlong(glm::vec3 direction, float share = 1, glm::vec3 up = {0, 1, 0});
  void rotateLocalY(float degrees);
  void rotateWorldX(float degrees);  // about the parent's axes, through its own origin
  void rotateWorldZ(float degrees);

  virtual Box bounds() const;                            // of its own surfaces, in its own space
  virtual glm::mat4 fromChild(const Node& child) const;  // from a child's space to its own

 protected:
  virtual Ref<Node> blankCopy() const { return make<Node>(); }  // with what a subclass adds

 private:
  friend class Model;
  Node* parent_ = nullptr;
  int bone_ = -1;  // of the parent, which carries it
  std::vector<Ref<Node>> children_;
};

}  // namespace scene3d
