/*
 * Keeps a tree of nodes, in which parents own their children by shared references and children
 * point back with plain pointers. `add`, `detach` and the destructor keep both directions in step.
 * World matrices are not stored but multiplied up through the parents on each call, with
 * `fromChild` letting a parent place its child on a bone.
 */
#include "scene3d/Node.h"

#include <stdexcept>

#include "scene3d/Model.h"

namespace scene3d {

Node::~Node() {
  // Children may outlive the node through other references, so their pointers back must be
  // cleared.
  for (auto& child : children_) child->parent_ = nullptr, child->bone_ = -1;
}

void Node::add(Ref<Node> child) {
  if (!child) return;
  // Checked before anything changes, so a throw leaves the tree as it was. It catches the node
  // itself and any of its ancestors.
  if (inside(*child)) throw std::invalid_argument("a node can't hold itself: " + child->name);
  child->detach();
  child->parent_ = this;
  children_.push_back(std::move(child));
}

void Node::detach() {
  if (!parent_) return;
  // The parent may hold the last reference; without this one, erasing it would destroy the node in
  // the middle of its own method.
  Ref<Node> self = shared_from_this();
  bone_ = -1;
  std::erase(std::exchange(parent_, nullptr)->children_, self);
}

bool Node::inside(const Node& ancestor) const { return this == &ancestor || (parent_ && parent_->inside(ancestor)); }

Ref<Node> Node::clone() const {
  Ref<Node> copy = blankCopy();
  // Copies only position, rotation and scale. The copy has no parent, and a cloned model starts
  // without playing.
  static_cast<Transform&>(*copy) = *this;
  copy->name = name;
  copy->visible = visible;
  copy->surfaces = surfaces;
  for (auto& child : children_) {
    copy->add(child->clone());
    // The bone is set after `add` and carried over by index, which fits as a cloned model shares
    // the skeleton.
    copy->children_.back()->bone_ = child->bone_;
  }
  return copy;
}

Ref<Node> Node::find(std::string_view wanted) {
  if (name == wanted) return shared_from_this();
  for (auto& child : children_)
    if (auto found = child->find(wanted)) return found;
  return nullptr;
}

Ref<Model> Node::findModel() {
  if (auto model = std::dynamic_pointer_cast<Model>(shared_from_this())) return model;
  for (auto& child : children_)
    if (auto found = child->findModel()) return found;
  return nullptr;
}

Ref<Material> Node::material(std::string_view wanted) const {
  for (const Surface& surface : surfaces)
    if (surface.material->name == wanted) return surface.material;
  for (auto& child : children_)
    if (auto found = child->material(wanted)) return found;
  return nullptr;
}

glm::mat4 Node::world() const { return parent_ ? parent_->world() * parent_->fromChild(*this) : matrix(); }

glm::mat4 Node::fromChild(const Node& child) const { return child.matrix(); }

// Blends the z axis and the up axis, then rebuilds three perpendicular ones. Half way from (0, 0,
// 1) to (1, 0, 0) gives (.5, 0, .5), a turn of 45°. Half way to the exact opposite gives zero and
// changes nothing. A longer `direction` pulls harder.
void Node::lookAlong(glm::vec3 direction, float share, glm::vec3 up) {
  glm::vec3 z = glm::mix(forward(), direction, share);
  glm::vec3 x = glm::cross(glm::mix(rotation * glm::vec3(0, 1, 0), up, share), z);
  constexpr float tiny = 1e-6f;
  // Written with a negation so that NaN returns here too.
  if (!(glm::length(z) > tiny)) return;
  if (glm::length(x) < tiny) x = rotation * glm::vec3(1, 0, 0);  // straight up or down: the right side stays
  z = glm::normalize(z);
  glm::vec3 y = glm::cross(z, x);
  if (!(glm::length(y) > tiny)) return;
  // Both y and z now have length 1 and are perpendicular, so their cross product needs no
  // normalising.
  y = glm::normalize(y);
  rotation = glm::quat_cast(glm::mat3(glm::cross(y, z), y, z));
}

void Node::rotateLocalY(float degrees) {
  // Multiplied on the right, it turns about the node's own axis; the two below multiply on the
  // left, for the parent's axes. Normalising keeps rounding errors from adding up.
  rotation = glm::normalize(rotation * glm::angleAxis(glm::radians(degrees), glm::vec3(0, 1, 0)));
}

void Node::rotateWorldX(float degrees) {
  rotation = glm::normalize(glm::angleAxis(glm::radians(degrees), glm::vec3(1, 0, 0)) * rotation);
}

void Node::rotateWorldZ(float degrees) {
  rotation = glm::normalize(glm::angleAxis(glm::radians(degrees), glm::vec3(0, 0, 1)) * rotation);
}

Box Node::bounds() const {
  Box all;
  // An empty box has its corners at 1e30 and -1e30; including them would make the result huge.
  for (const Surface& surface : surfaces)
    if (const Box& box = surface.geometry->bounds; !box.empty()) all.include(box.min), all.include(box.max);
  return all;
}

}  // namespace scene3d
