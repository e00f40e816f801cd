#pragma once
#include "base/Slots.h"
#include "display/Geometry.h"
#include "stage3d/SceneManager.h"

// A window that shows something from one fixed camera, behind the screen of one module; see `ModuleWindow`. The camera
// takes in the whole design stage on any screen, so that models and layout keep their places to one another.
class Showroom : public Base3DView {
 public:
  Showroom(ModuleName module, OpenBody body) : module_(module), body_(std::move(body)) {}

  template <class Window>
  static void open(ModuleName module, const OpenBody& body) {
    the<SceneManager>().setView(make<Window>(module, body));
  }
  // Throws when the window has ended while its module was loading: the module doesn't open then.
  template <class Window>
  static Ref<Window> of(const OpenBody& body) {
    if (auto window = the<SceneManager>().windowOf<Window>(body)) return window;
    throw std::runtime_error("the module's 3D window has ended");
  }

  // Where something of the scene is seen, in the space of a centred layout of the design stage's size.
  static Point onStage(glm::vec3 point);
  static Rect onStage(const scene3d::Node& mesh);

 protected:
  void addBackdrop(const std::string& name);
  void open2dWin() override;  // a subclass places its models first
  void preDestroy() override;

 private:
  const ModuleName module_;
  const OpenBody body_;
};

// The grass on which players are shown.
class Grass3DView : public Showroom {
 public:
  using Showroom::Showroom;

 protected:
  std::vector<std::string> load3DRes() override { return {"caopi_bg"}; }
  void open2dWin() override;
};
