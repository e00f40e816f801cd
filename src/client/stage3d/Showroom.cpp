/*
 * Sets up the fixed camera of a 3D window, opens the module in front of it, and converts places in
 * the scene to places in the layout. Both depend on a field of view that follows the screen's
 * height, so `takeInStage` runs on updates and also before each conversion.
 */
#include "stage3d/Showroom.h"

#include "quick/place.h"
#include "utils/Log.h"

namespace {
float usualFieldOfView() { return scene3d::Camera().fieldOfView; }

void takeInStage() {
  // Scales the tangent of the half angle, since that is what grows with the visible height. With a
  // usual 60 degrees and a screen 1.5 times the stage's height: 0.577 * 1.5 = 0.866, which gives
  // about 81.8 degrees, not 90.
  double taller = screen().mCurrentHeight / screen().cStageHeight;
  Base3DView::camera().fieldOfView =
      glm::degrees(2 * std::atan(std::tan(glm::radians(usualFieldOfView() / 2)) * taller));
}

Point pixelOnStage(double x, double y) {
  return Quick::globalToLocation({x, y}) - Point{screen().fitOffsetX, screen().fitOffsetY};
}
}  // namespace

Point Showroom::onStage(glm::vec3 point) {
  takeInStage();
  scene3d::ScreenPoint seen = scene().project(point);
  return pixelOnStage(seen.x, seen.y);
}

Rect Showroom::onStage(const scene3d::Node& mesh) {
  takeInStage();
  scene3d::ScreenRect seen = scene().screenRect(mesh);
  // The size is a length, so unlike the corner it takes no offset.
  Point corner = pixelOnStage(seen.x, seen.y), size = Quick::globalToLocation({seen.width, seen.height});
  return {corner.x, corner.y, size.x, size.y};
}

void Showroom::addBackdrop(const std::string& name) {
  model(name)->position.z = 100;
  add(model(name));
}

void Showroom::open2dWin() {
  camera().position = {13.8, 5.26, -411.1};
  camera().lookAlong({-0.0094, -0.011, 0.99});
  onUpdate(scope(), takeInStage);  // a window that ends meanwhile resets it
  setRender3D(true);
  // Comes last, so that the module's screen finds the camera in place when it asks `onStage`.
  openModule(module_, body_);
}

void Showroom::preDestroy() { camera().fieldOfView = usualFieldOfView(); }

void Grass3DView::open2dWin() {
  addBackdrop("caopi_bg");
  Quick::logs("全部准备完成 进入球员2d界面", Log::system);
  Showroom::open2dWin();
}
