#include "display/Engine.h"

#include <stdexcept>

#include "base/Errors.h"
#include "device/Window.h"
#include "display/Renderer.h"
#include "scene3d/Renderer.h"

namespace {
Engine* running = nullptr;

std::string pathOf(const Node& node) { return node.parent() ? pathOf(*node.parent()) + '/' + node.name : ""; }

// The second half of a double click doesn't count on what the first half has opened or uncovered. It does on the same
// button, also when a list was filled anew and has another node for it. Fingers tap on purpose, but for
// `Stage::ignoreSecondTap`.
class DoubleClicks {
 public:
  // The press came after `since`; it may have waited for a long frame.
  bool strays(const Finger& finger, const Ref<Node>& hit, double since) {
    constexpr double longest = 300, slack = 10;  // ms, in which nobody answers what he sees; pixels
    bool isMouse = finger.id == 0;
    if (!isMouse || !hit || !hit->parent()) return false;  // the bare stage, as while the screens are locked
    bool second = since - time_ < longest && std::hypot(finger.x - at_.x, finger.y - at_.y) < slack;
    std::string path = pathOf(*hit);
    if (second && hit != hit_.lock() && (hit->name.empty() || path != path_)) return true;
    time_ = now();
    at_ = {finger.x, finger.y};
    hit_ = hit;
    path_ = path;
    return false;
  }

 private:
  double time_ = -1000;
  Point at_;
  std::weak_ptr<Node> hit_;
  std::string path_;
};
}  // namespace

// All that goes with the GPU's context.
struct Engine::Renderers {
  Renderers(const Stage& stage, const Window& window) : context(std::in_place, stage.stageWidth, stage.stageHeight) {
    follow(window);
  }
  ~Renderers() { context.reset(); }  // first, so that nobody deletes what has gone with it

  void follow(const Window& window) {
    context->windowWidth = window.width();
    context->windowHeight = window.height();
  }

  std::optional<gpu::Context> context;
  scene3d::Renderer scene;
  Renderer tree;
};

Engine::Engine(int width, int height)
    : scene(make<scene3d::Scene>(width, height)),
      stage(make<Stage>(width, height)),
      overlay(make<Stage>(width, height)) {
  running = this;
}

Engine::~Engine() {
  overlay->dispose();
  stage->dispose();
  running = nullptr;
}

Engine& Engine::current() {
  if (!running) throw std::logic_error("no engine runs");
  return *running;
}

const Ref<Stage>& Engine::stageAt(Point at) const { return overlay->hit(at) != overlay ? overlay : stage; }

void Engine::touch(int id, TouchPhase phase, Point at, bool cancelled) {
  const char* names[] = {"press", "move", "release"};
  input.send(names[static_cast<int>(phase)], Value::list({at.x, at.y}));
  const auto& touched = phase == TouchPhase::began ? stageAt(at) : overlay->touching(id) ? overlay : stage;
  touched->touch(id, phase, at, cancelled);
}

void Engine::key(int code) {
  if (input.send("keyDown", code)) sendToFocus(Event::key, code);
}

void Engine::type(const std::string& text) { sendToFocus(Event::typed, text); }

void Engine::sendToFocus(const char* event, const Value& data) {
  for (auto& root : {overlay, stage})
    if (auto focus = root->focus()) return focus->send(event, data);
}

void Engine::openWindow(const std::string& title) {
  window_ = std::make_unique<Window>(title, stage->stageWidth, stage->stageHeight);
  renderers_ = std::make_unique<Renderers>(*stage, *window_);
  window_->onTouch = [this, clicks = DoubleClicks()](const Finger& finger) mutable {
    Point at{finger.x, finger.y};
    if (finger.phase == Finger::began) {
      if (!stage->bounds().contains(at)) return;  // in the margin
      if (clicks.strays(finger, stageAt(at)->hit(at), polledAt_)) return;
    }
    bool ends = finger.phase == Finger::ended || finger.phase == Finger::cancelled;
    auto phase = ends ? TouchPhase::ended : finger.phase == Finger::began ? TouchPhase::began : TouchPhase::moved;
    touch(static_cast<int>(finger.id), phase, at, finger.phase == Finger::cancelled);
  };
  window_->onKey = [this](const Key& pressed) {
    if (pressed.pressed) key(pressed.code);
  };
  window_->onText = [this](const std::string& text) { type(text); };
  window_->onCompose = [this](const std::string& text) { sendToFocus(Event::composing, text); };
  window_->onActivate = [this] { input.send("activate"); };
  window_->onDeactivate = [this] { input.send("deactivate"); };
  window_->onClose = [this] { input.send("close"); };
  window_->onQuit = [this] {
    input.send("exiting");
    quit();
  };
  window_->onContextLost = [this] {
    renderers_.reset();
    drawAnyway_ = true;
    renderers_ = std::make_unique<Renderers>(*stage, *window_);
    input.send("RESTORED");
    input.send("RESTOREDALL");
  };
  window_->onExpose = [this] {
    if (!renderers_) return window_->onContextLost();  // it failed the last time
    renderers_->follow(*window_);
    drawAnyway_ = true;
  };
}

void Engine::frame() {
  drawing_ = false;
  double start = now();
  if (window_) window_->poll();
  polledAt_ = start;
  loop.turn();
  if (onRender)
    guarded("frame", [this] { onRender(); });
  else
    nextFrame();
  if (window_ && drawing_) window_->present();
}

void Engine::run() {
  for (running_ = true; running_;) {
    draws = !window_ || !window_->minimized();
    frame();
    if (window_) window_->waitForFrame();
  }
}

void Engine::nextFrame() {
  tweens.advance();
  Node::sendEnterFrame();
  if (!scene->empty()) scene->update();
  paint(false);
}

void Engine::repaint() {
  drawAnyway_ = true;
  paint(true);
}

void Engine::paint(bool best) {
  stage->prepare();
  overlay->prepare();
  painter_.begin(stage->stageWidth, stage->stageHeight);
  painter_.node(*stage);
  painter_.node(*overlay);
  painter_.end();

  if (renderers_ && scene->empty()) renderers_->scene.freeMemory();
  if (!draws || !renderers_) {
    drawAnyway_ = true;
    return;
  }
  const gpu::Context& screen = *renderers_->context;
  // Behind a screen that fills the window it is drawn once, for what must be uploaded.
  bool shows3D = !scene->empty() && !(painter_.fills() && renderers_->scene.hasUploads());
  if (shows3D) {
    renderers_->scene.draw(*scene, color, best || !screen.software);
  } else {
    if (!drawAnyway_ && !painter_.changed()) return;
    screen.drawOnScreen();
    gpu::clearColor(color, 1);
  }
  renderers_->tree.draw(painter_.frame());
  drawing_ = true;
  drawAnyway_ = shows3D;
}

Pixels Engine::picture() { return renderers_ ? renderers_->context->readScreen() : Pixels(); }
