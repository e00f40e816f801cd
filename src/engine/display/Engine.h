#pragma once
#include "base/EventLoop.h"
#include "base/Events.h"
#include "display/Fonts.h"
#include "display/Painter.h"
#include "display/Stage.h"
#include "display/Tweens.h"

class Window;
namespace scene3d {
class Scene;
}

// What runs: time, the display tree, and, once opened, a window that shows it. Everything but the pictures works
// without a window. One engine runs at a time.
class Engine {
 public:
  explicit Engine(int width = 1136, int height = 768);
  ~Engine();
  static Engine& current();

  EventLoop loop;
  Fonts fonts;
  Tweens tweens;
  const Ref<scene3d::Scene> scene;  // behind the stage; it costs nothing while it is empty
  const Ref<Stage> stage;
  const Ref<Stage> overlay;  // above it, with touches of its own: it works while the stage is locked

  // What the system tells, whatever the stage does with it: "press", "move" and "release" ([x, y]), "keyDown" (the
  // code; its default can be prevented), "activate", "deactivate", "close", "exiting", "RESTORED", "RESTOREDALL".
  EventSource input;

  void openWindow(const std::string& title);
  Window* window() { return window_.get(); }

  // One turn: input, then timers and messages, then the picture.
  void frame();
  void run();  // frame after frame, until `quit`
  void quit() { running_ = false; }

  // Draws the picture of this turn; must call `nextFrame` once. Without it the engine does.
  std::function<void()> onRender;
  void nextFrame();      // in this order: tweens, "enterFrame", the scene's update, `prepare`, the 3D pass, the 2D pass
  void repaint();        // draws again at the best quality, for a picture that is saved; nothing moves on
  Pixels picture();      // what the screen shows now
  bool draws = true;     // false: time goes on, but nobody looks
  int color = 0xFFFFFF;  // of the screen where nothing is drawn

  void touch(int id, TouchPhase phase, Point at, bool cancelled = false);
  void key(int code);
  void type(const std::string& text);

  const Painter& painter() const { return painter_; }

 private:
  struct Renderers;
  void paint(bool best);
  void sendToFocus(const char* event, const Value& data);
  const Ref<Stage>& stageAt(Point at) const;  // that a touch there belongs to

  Painter painter_;
  std::unique_ptr<Window> window_;
  std::unique_ptr<Renderers> renderers_;
  double polledAt_ = 0;  // when the frame before asked for input: what comes in this one is later
  bool running_ = false;
  bool drawing_ = false, drawAnyway_ = true;  // in this frame, the next one even if it looks the same
};
