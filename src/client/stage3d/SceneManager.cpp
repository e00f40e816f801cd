/*
 * Keeps the 3D windows as a stack and shows the highest that has loaded. `setView` pushes a window
 * and loads its models, `remove` takes one out, and both leave it to `showTop` to work out who is
 * on top. The windows share one camera, so `showTop` also keeps its position for a covered window
 * and gives it back later. A loading window is dropped before another is pushed, which keeps it
 * last in the list.
 */
#include "stage3d/SceneManager.h"

#include "runtime/Module.h"
#include "stage3d/files3D.h"
#include "stage3d/screenBlack.h"
#include "utils/Log.h"

SceneManager::SceneManager() {
  Module::Listen(scope_, {Module::OPENED, [this](const BaseMediator& opened) {
                            if (opened.moduleName() == ModuleName("LoginModule")) removeExistingView();
                            if (opened.isCloseAllModuleWhenOpen) dropLoading();
                          }});
}

// The program ends: what a window would tell of its end may have gone already.
SceneManager::~SceneManager() {
  for (auto& window : windows_) {
    window->atEndOfLease_.reset();
    window->scope_.end();
    window->root_->detach();
  }
}

void SceneManager::setView(Ref<Base3DView> window) {
  dropLoading();
  windows_.push_back(window);
  std::vector<std::string> files = window->load3DRes();
  for (std::string& file : files) file += ".dl";
  auto each = [own = window.get()](const std::string& file, Ref<Bytes> bytes) {
    own->models_[file] = readModelArchive(file, bytes);
  };
  loadFiles3D(files, window->scope_, each, [this](double share) {
    if (share < 1) return;
    // This is the window that was pushed above: had another come since, `dropLoading` would have
    // removed this one and ended the scope of its load.
    Ref<Base3DView> loaded = windows_.back();
    loaded->loading_ = false;
    // Comes before `open2dWin`, which may move the camera: the window beneath has to store its
    // view first.
    showTop();
    loaded->open2dWin();
  });
}

void SceneManager::remove(Base3DView& window) {
  auto place = std::ranges::find(windows_, &window, &Ref<Base3DView>::get);
  if (place == windows_.end()) return;
  // The list may hold the last reference, so this one keeps `window` alive to the end of the
  // function. As it is off the list already, a nested call for the same window returns at once.
  Ref<Base3DView> held = *place;
  windows_.erase(place);
  window.atEndOfLease_.reset();
  guarded("3D window", [&] { window.preDestroy(); });
  window.scope_.end();
  window.onTop_ = false;
  window.refresh();
  showTop();
  if (windows_.empty()) hideScreenBlack(0.2);
}

void SceneManager::removeExistingView() {
  Quick::logs("SceneManager.removeExistingView()");
  while (!windows_.empty()) remove(*windows_.back());
}

Ref<Base3DView> SceneManager::find(const OpenBody& body) const {
  auto lease = body["base3DView"].object<Scope>();
  // Without the test for null, a body without a lease would match a window whose lease has
  // expired, since both give null.
  for (auto& window : windows_)
    if (lease && window->lease_.lock() == lease) return window;
  return nullptr;
}

void SceneManager::dropLoading() {
  if (!windows_.empty() && windows_.back()->loading_) remove(*windows_.back());
}

void SceneManager::showTop() {
  Base3DView* top = nullptr;
  for (auto& window : windows_)
    if (!window->loading_) top = window.get();
  scene3d::Transform& camera = Base3DView::camera();
  for (auto& window : windows_) {
    // Only the window that loses the top at this moment stores the camera. Those further down keep
    // what they stored when they were covered.
    if (window->onTop_ && window.get() != top) window->coveredCamera_ = camera;
    window->onTop_ = window.get() == top;
    window->refresh();
  }
  // Given back once and then forgotten. A new window has nothing stored and finds the camera as it
  // was left.
  if (top && top->coveredCamera_) camera = *std::exchange(top->coveredCamera_, std::nullopt);
}
