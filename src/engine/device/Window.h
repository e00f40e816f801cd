#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <string>

struct SDL_Window;
union SDL_Event;

// One finger; the mouse is one while its button is down. Every touch that began ends or is cancelled.
struct Finger {
  enum Phase { began, moved, ended, cancelled };
  int id = 0;  // 0 is the mouse
  Phase phase = began;
  float x = 0, y = 0;  // pixels from the top left
};

struct Key {
  enum Code {
    backspace = 8,
    tab = 9,
    enter = 13,
    end = 35,
    home = 36,
    left = 37,
    up = 38,
    right = 39,
    down = 40,
    erase = 46,
    selectAll = 65,  // with Ctrl, as the next two
    copy = 67,
    cut = 88,
    menu = 16777234,
    back = 16777238  // Escape on a desktop
  };
  int code = 0;
  bool pressed = false;
};

// The one window (the whole screen on a phone) with its OpenGL ES 3 context, and what the user does in it.
//
//   while (running) { window.poll(); loop.turn(); draw(); window.present(); window.waitForFrame(); }
class Window {
 public:
  explicit Window(const std::string& title = "", int width = 1136, int height = 768);  // throws without a display
  ~Window();
  Window(const Window&) = delete;

  int width() const { return width_; }  // pixels; a window manager may give another size than was asked for
  int height() const { return height_; }
  bool minimized() const;

  std::function<void(const Finger&)> onTouch;
  std::function<void(const Key&)> onKey;
  std::function<void(const std::string& text)> onText;     // typed or pasted into the field that asked for it
  std::function<void(const std::string& text)> onCompose;  // being composed by an input method; empty when that ends
  std::function<void()> onActivate, onDeactivate;          // the program came to the front, left it
  std::function<void()> onClose;                           // the user asks to close the window
  std::function<void()> onQuit;                            // the system ends the program, or a signal does
  std::function<void()> onExpose;                          // what it showed is gone: it was covered or resized
  std::function<void()> onContextLost;                     // there is a new, empty context: textures must be made again

  void poll();     // calls back for all that has happened since the last call
  void present();  // shows what has been drawn

  void setFrameRate(int perSecond);  // 10 to 40, at first 30
  int frameRate() const { return frameRate_; }
  void waitForFrame();  // sleeps until the next frame is due; not at all while the clock is turned by hand

  void startTextInput(int x, int y, int width,
                      int height);  // where the field lies: lists of an input method keep clear
  void stopTextInput();

  static void showError(const std::string& text);  // in a window of its own, when there is no other

  void loseContext();  // as when the system takes the GPU away; for tests

 private:
  void openContext();
  void handle(const SDL_Event& event);
  void paste();
  void touch(int64_t finger, Finger::Phase phase, float x, float y);
  void setActive(bool active);

  SDL_Window* window_ = nullptr;
  void* context_ = nullptr;
  int width_, height_, frameRate_ = 30;
  double nextFrame_ = 0;
  unsigned presented_ = 0;
  bool active_ = true;
  std::map<int64_t, Finger> touches_;  // those that have begun, by the system's number of the finger
};
