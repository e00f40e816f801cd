#pragma once
#include "runtime/ModuleName.h"
#include "runtime/OpenBody.h"
#include "scene3d/Scene.h"

// A 3D window: what fills the scene for one purpose, behind a 2D screen. `SceneManager` holds it and ends it.
//
//   struct PlayerBook3DView : Base3DView {
//     std::vector<std::string> load3DRes() override { return {"caopi_bg"}; }
//     void open2dWin() override { add(model("caopi_bg")), setRender3D(true), openModule("PlayerBookModule"); }
//   };
class Base3DView {
 public:
  virtual ~Base3DView() = default;

  static scene3d::Scene& scene();
  static scene3d::Camera& camera() { return *scene().camera; }  // set it from `open2dWin` on; it is kept while covered
  Scope& scope() { return scope_; }                             // ends with the window

  // All that is added leaves the scene with the window; `Node::detach` takes it out earlier.
  void add(Ref<scene3d::Node> node) { root_->add(std::move(node)); }

  // The window is drawn, its models play and `onUpdate` is called only while this is on and no window lies above it.
  // It is off at first.
  void setRender3D(bool on);
  void onUpdate(Scope& scope, std::function<void()> call);

 protected:
  virtual std::vector<std::string> load3DRes() { return {}; }  // its own model archives, without ".dl"
  virtual void open2dWin() {}                                  // once they are loaded; without any, at once
  virtual void preDestroy() {}                                 // once, before its scope ends

  Ref<scene3d::Node> model(const std::string& name);  // one of `load3DRes`; empty if it was missing or damaged

  // Ties the window to that module: it ends when the module is removed, fails to open, or opens with another window.
  void openModule(ModuleName module, OpenBody body = {});

 private:
  friend class SceneManager;
  void refresh();

  const Ref<scene3d::Node> root_ = make<scene3d::Node>();
  std::map<std::string, Ref<scene3d::Node>> models_;  // by file
  bool loading_ = true, render3D_ = false, onTop_ = false;
  std::optional<scene3d::Transform> coveredCamera_;
  std::weak_ptr<Scope> lease_;  // held by its module's body
  std::optional<AtEnd> atEndOfLease_;
  Scope scope_;
};
