#include "display/Engine.h"

#include <stdexcept>

#include "base/Errors.h"
#include "device/Window.h"
#include "display/gpu/Renderer.h"

namespace {
Engine* running = nullptr;
}

Engine::Engine(int width, int height) : stage(make<Stage>(width, height)), overlay(make<Stage>(width, height)) {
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

void Engine::touch(int id, TouchPhase phase, Point at, bool cancelled) {
  const char* names[] = {"press", "move", "release"};
  input.send(names[static_cast<int>(phase)], Value::list({at.x, at.y}));
  bool above = phase == TouchPhase::began ? overlay->hit(at) != overlay : overlay->touching(id);
  (above ? overlay : stage)->touch(id, phase, at, cancelled);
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
  renderer_ = std::make_unique<Renderer>(window_->width(), window_->height());
  window_->onTouch = [this](const Finger& finger) {
    bool ends = finger.phase == Finger::ended || finger.phase == Finger::cancelled;
    auto phase = ends ? TouchPhase::ended : finger.phase == Finger::began ? TouchPhase::began : TouchPhase::moved;
    touch(static_cast<int>(finger.id), phase, {finger.x, finger.y}, finger.phase == Finger::cancelled);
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
  window_->onExpose = [this] { drawAnyway_ = true; };
  window_->onContextLost = [this] {
    renderer_.reset();
    drawAnyway_ = true;
    renderer_ = std::make_unique<Renderer>(window_->width(), window_->height());
    input.send("RESTORED");
    input.send("RESTOREDALL");
  };
}

void Engine::frame() {
  drawing_ = false;
  if (window_) window_->poll();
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
  paint();
}

void Engine::repaint() {
  drawing_ = false;
  drawAnyway_ = true;
  paint();
}

void Engine::paint() {
  painter_.begin(stage->stageWidth, stage->stageHeight);
  painter_.node(*stage);
  painter_.node(*overlay);
  painter_.end();
  bool others = drawing_;
  if (!draws) {
    drawAnyway_ = true;
  } else if (renderer_ && (others || drawAnyway_ || painter_.changed())) {
    startDrawing();
    renderer_->draw(painter_.frame());
    drawAnyway_ = others;
  }
}

void Engine::startDrawing() {
  if (renderer_ && !drawing_) renderer_->clear(color);
  drawing_ = true;
}

Pixels Engine::picture() { return renderer_ ? renderer_->read() : Pixels(); }
