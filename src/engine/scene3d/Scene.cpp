/*
 * Runs the scene's frame step and maps world points and boxes to screen pixels. An update advances
 * the models before it calls the listeners, so a listener finds the new pose.
 */
#include "scene3d/Scene.h"

#include "base/Errors.h"

namespace scene3d {
namespace {
void collectModels(const Node& node, std::vector<Ref<Model>>& models) {
  for (auto& child : node.children()) {
    if (auto model = std::dynamic_pointer_cast<Model>(child)) models.push_back(std::move(model));
    collectModels(*child, models);
  }
}
}  // namespace

void Scene::update() {
  std::vector<Ref<Model>> models;  // a callback may change the tree
  collectModels(*root_, models);
  for (auto& model : models) guarded("animation", [&] { model->advance(); });
  // Goes over a copy, since a listener may add another one; that one is first called at the next
  // update.
  for (auto& listener : std::vector(listeners_)) guarded("scene", listener);
}

void Scene::onUpdate(Scope& scope, std::function<void()> call) {
  std::erase_if(listeners_, [](const Callback<>& listener) { return !listener; });
  listeners_.emplace_back(scope, std::move(call));
}

ScreenPoint Scene::project(glm::vec3 point) const {
  glm::vec4 clip = viewProjection() * glm::vec4(point, 1);
  // Avoids a division by zero; the result has w = 0, which `screenRect` takes as not in front.
  if (clip.w == 0) return {};
  // Clip space has y upward and pixels count downward, hence the minus. On a screen 800 wide,
  // clip.x / clip.w = 0.5 gives x = 600.
  return {(1 + clip.x / clip.w) / 2 * width, (1 - clip.y / clip.w) / 2 * height, clip.w};
}

ScreenRect Scene::screenRect(const Node& mesh) const {
  Box box = mesh.bounds(), onScreen;
  if (box.empty()) return {};
  glm::mat4 world = mesh.world();
  for (int corner = 0; corner < 8; corner++) {
    ScreenPoint point = project(world * glm::vec4(box.corner(corner), 1));
    // One corner behind the camera spoils the whole rectangle, as dividing by a negative w would
    // mirror it.
    if (point.w <= 0) return {};
    onScreen.include({point.x, point.y, 0});
  }
  return {onScreen.min.x, onScreen.min.y, onScreen.max.x - onScreen.min.x, onScreen.max.y - onScreen.min.y};
}

}  // namespace scene3d
