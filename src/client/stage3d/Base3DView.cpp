/*
 * Hangs all nodes of a window under one root, which is in the scene only while drawing is on and
 * the window is on top.
 */
#include "stage3d/Base3DView.h"

#include "display/Engine.h"
#include "runtime/Module.h"
#include "stage3d/SceneManager.h"

scene3d::Scene& Base3DView::scene() { return *Engine::current().scene; }

void Base3DView::setRender3D(bool on) {
  render3D_ = on;
  refresh();
}

void Base3DView::refresh() {
  if (render3D_ && onTop_)
    scene().add(root_);
  else
    root_->detach();
}

void Base3DView::onUpdate(Scope& scope, std::function<void()> call) {
  scene().onUpdate(scope, [root = std::weak_ptr(root_), call = std::move(call)] {
    // A detached root has no parent, which is how a covered window gets no updates.
    if (auto alive = root.lock(); alive && alive->parent()) call();
  });
}

Ref<scene3d::Node> Base3DView::model(const std::string& name) {
  // The first request for a name creates its entry; later ones return the same node.
  Ref<scene3d::Node>& found = models_[name + ".dl"];
  if (!found) found = make<scene3d::Node>();
  found->name = name;
  return found;
}

void Base3DView::openModule(ModuleName module, OpenBody body) {
  auto lease = make<Scope>();
  // The window's own reference is weak, so that the lease can end with the module's body.
  lease_ = lease;
  atEndOfLease_.emplace(*lease, [this] { the<SceneManager>().remove(*this); });
  body.put("base3DView", Value::handle(lease));
  Module::OpenModule(module, std::move(body));
}
