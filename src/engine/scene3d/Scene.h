#pragma once
#include "base/Scope.h"
#include "scene3d/Camera.h"
#include "scene3d/Model.h"

namespace scene3d {

// In pixels from the top left of the screen.
struct ScreenPoint {
  float x = 0, y = 0;
  float w = 0;  // the distance in front of the camera; x and y mean something only while it is positive
};
struct ScreenRect {
  float x = 0, y = 0, width = 0, height = 0;
};

// What lies behind the display tree. The engine has one, `Engine::current().scene`, which it updates once a frame
// unless it is empty, and draws where it can be seen. Everything here works without a window.
class Scene {
 public:
  Scene(int width, int height) : width(width), height(height) {}

  const int width, height;  // of the screen
  const Ref<Camera> camera = make<Camera>();

  void add(Ref<Node> node) { root_->add(std::move(node)); }  // `Node::detach` takes it out again
  bool contains(const Node& node) const { return node.inside(*root_); }
  bool empty() const { return root_->children().empty(); }
  const Node& root() const { return *root_; }

  void update();  // advances each model by a key frame, then tells the listeners
  void onUpdate(Scope& scope, std::function<void()> call);  // the last chance to move something before it is drawn

  glm::mat4 viewProjection() const { return camera->viewProjection(static_cast<float>(width) / height); }
  ScreenPoint project(glm::vec3 point) const;
  ScreenRect screenRect(const Node& mesh) const;  // around its `bounds`; empty if any of that is behind the camera

 private:
  const Ref<Node> root_ = make<Node>();
  std::vector<Callback<>> listeners_;
};

}  // namespace scene3d
