#include "device/Window.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <algorithm>
#include <chrono>
#include <stdexcept>
#include <thread>

#include "base/Errors.h"
#include "base/EventLoop.h"

namespace {
constexpr int64_t mouse = -1;

void check(bool done, const char* what) {
  if (!done) throw std::runtime_error(std::string(what) + ": " + SDL_GetError());
}

// Once for the program: drivers don't stand being unloaded.
bool openDisplay() {
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
  SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0");
  SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
  SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
  SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");  // or some desktops stop compositing altogether
  check(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0, "no display");
  if (!SDL_GetHint(SDL_HINT_VIDEODRIVER) && SDL_GetCurrentVideoDriver() == std::string("offscreen"))
    throw std::runtime_error("no display");  // nobody asked to draw where nobody sees it
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
  SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
  check(SDL_GL_LoadLibrary(nullptr) == 0, "no OpenGL ES");
  return true;
}

// A covered window may get as little as one vertical sync a second, and the whole loop would wait for it. Wayland shows
// only whole frames anyway, and there SDL 3 would wait forever for a compositor that has ended.
void syncOnlyWithFocus(bool focused) {
  bool canTear = SDL_GetCurrentVideoDriver() != std::string("wayland");
  SDL_GL_SetSwapInterval(focused && canTear ? 1 : 0);
}

int codeOf(const SDL_Keysym& pressed) {
  SDL_Keycode key = pressed.sym;
  if (pressed.mod & KMOD_CTRL) {
    if (key == SDLK_a) return Key::selectAll;
    if (key == SDLK_c) return Key::copy;
    if (key == SDLK_x) return Key::cut;
  }
  switch (key) {
    case SDLK_BACKSPACE:
      return Key::backspace;
    case SDLK_TAB:
      return Key::tab;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
      return Key::enter;
    case SDLK_END:
      return Key::end;
    case SDLK_HOME:
      return Key::home;
    case SDLK_LEFT:
      return Key::left;
    case SDLK_UP:
      return Key::up;
    case SDLK_RIGHT:
      return Key::right;
    case SDLK_DOWN:
      return Key::down;
    case SDLK_DELETE:
      return Key::erase;
    case SDLK_MENU:
    case SDLK_APPLICATION:
      return Key::menu;
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
      return Key::back;
    default:
      return 0;
  }
}
}  // namespace

Window::Window(const std::string& title, int width, int height) {
  [[maybe_unused]] static bool ready = openDisplay();
  // With a title bar, a picture as large as the display would reach below its edge.
  SDL_Rect display{};
  SDL_GetDisplayBounds(0, &display);
  unsigned fills = width == display.w && height == display.h ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0;
  window_ = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                             SDL_WINDOW_OPENGL | fills);
  check(window_, "no window");
  try {
    openContext();
  } catch (...) {
    SDL_DestroyWindow(window_);
    throw;
  }
  SDL_GL_GetDrawableSize(window_, &width_, &height_);
  SDL_StopTextInput();
}

Window::~Window() {
  SDL_GL_DeleteContext(context_);
  SDL_DestroyWindow(window_);
}

void Window::openContext() {
  context_ = SDL_GL_CreateContext(window_);
  check(context_, "no OpenGL ES 3");
  syncOnlyWithFocus(SDL_GetWindowFlags(window_) & SDL_WINDOW_INPUT_FOCUS);
}

void Window::loseContext() {
  SDL_GL_DeleteContext(context_);
  openContext();
  guarded("lost context", [this] {
    if (onContextLost) onContextLost();
  });
}

bool Window::minimized() const { return SDL_GetWindowFlags(window_) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN); }

void Window::poll() {
  SDL_Event event;
  while (SDL_PollEvent(&event)) guarded("input", [&] { handle(event); });
}

void Window::handle(const SDL_Event& event) {
  switch (event.type) {
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      if (event.button.button == SDL_BUTTON_LEFT)
        touch(mouse, event.button.state == SDL_PRESSED ? Finger::began : Finger::ended, event.button.x, event.button.y);
      break;
    case SDL_MOUSEMOTION:
      touch(mouse, Finger::moved, event.motion.x, event.motion.y);
      break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
      touch(event.tfinger.fingerId,
            event.type == SDL_FINGERDOWN ? Finger::began
            : event.type == SDL_FINGERUP ? Finger::ended
                                         : Finger::moved,
            event.tfinger.x * width_, event.tfinger.y * height_);
      break;
    case SDL_KEYDOWN:
    case SDL_KEYUP:
      if (int code = codeOf(event.key.keysym); code && onKey) onKey({code, event.key.state == SDL_PRESSED});
      if (event.type == SDL_KEYDOWN && event.key.keysym.sym == SDLK_v && event.key.keysym.mod & KMOD_CTRL) paste();
      break;
    case SDL_TEXTINPUT:
      // Of a window that was left, the field has taken what an input method sends afterwards.
      if (onText && active_) onText(event.text.text);
      break;
    case SDL_TEXTEDITING:
      if (onCompose) onCompose(event.edit.text);
      break;
    case SDL_TEXTEDITING_EXT: {  // a longer one
      std::string text = event.editExt.text;
      SDL_free(event.editExt.text);
      if (onCompose) onCompose(text);
      break;
    }
    case SDL_WINDOWEVENT:
      if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) setActive(true);
      if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) setActive(false);
      if (event.window.event == SDL_WINDOWEVENT_EXPOSED || event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) {
        SDL_GL_GetDrawableSize(window_, &width_, &height_);
        if (onExpose) onExpose();
      }
      if (event.window.event == SDL_WINDOWEVENT_CLOSE && onClose) onClose();
      break;
    case SDL_APP_DIDENTERFOREGROUND:
      setActive(true);
      break;
    case SDL_APP_WILLENTERBACKGROUND:
      setActive(false);
      break;
    case SDL_QUIT:
      if (onQuit) onQuit();
      break;
    case SDL_RENDER_DEVICE_RESET:  // sent once the new context is there
      context_ = SDL_GL_GetCurrentContext();
      if (onContextLost) onContextLost();
      break;
  }
}

void Window::paste() {
  char* copied = SDL_GetClipboardText();
  std::string text = copied;
  SDL_free(copied);
  text.erase(text.find_last_not_of("\r\n") + 1);  // of a whole line that was copied
  if (onText) onText(text);
}

void Window::touch(int64_t finger, Finger::Phase phase, float x, float y) {
  auto known = touches_.find(finger);
  if ((phase == Finger::began) != (known == touches_.end())) return;  // a mouse that only passes, a lost beginning
  if (phase == Finger::began) {
    int id = finger == mouse ? 0 : 1;
    auto taken = [&](const auto& open) { return open.second.id == id; };
    while (std::any_of(touches_.begin(), touches_.end(), taken)) id++;
    known = touches_.emplace(finger, Finger{id}).first;
  }
  Finger touch = known->second = {known->second.id, phase, x, y};
  if (phase == Finger::ended || phase == Finger::cancelled) touches_.erase(known);
  if (onTouch) onTouch(touch);
}

void Window::setActive(bool active) {
  syncOnlyWithFocus(active);
  // The press that brings the window to the front is no tap either: SDL 3 tells of it, and before the focus.
  while (!touches_.empty()) {
    auto [finger, open] = *touches_.begin();
    guarded("input", [&] { touch(finger, Finger::cancelled, open.x, open.y); });
  }
  if (active == active_) return;
  active_ = active;
  if (auto& call = active ? onActivate : onDeactivate) call();
}

void Window::present() {
  // A window without a screen would keep all that it was ever told to draw.
  constexpr int framesPerFlush = 8;
  if (++presented_ % framesPerFlush == 0) glFlush();
  SDL_GL_SwapWindow(window_);
}

void Window::setFrameRate(int perSecond) { frameRate_ = std::clamp(perSecond, 10, 40); }

void Window::waitForFrame() {
  if (EventLoop::current().clock.byHand()) return;
  double time = now(), interval = 1000.0 / frameRate_;
  nextFrame_ += interval;
  if (nextFrame_ < time) nextFrame_ = time;  // a late frame isn't made up for
  if (nextFrame_ > time + interval) nextFrame_ = time + interval;
  std::this_thread::sleep_for(std::chrono::duration<double, std::milli>(nextFrame_ - time));
}

void Window::startTextInput(int x, int y, int width, int height) {
  SDL_Rect field{x, y, width, height};
  SDL_SetTextInputRect(&field);
  SDL_StartTextInput();
}

void Window::stopTextInput() { SDL_StopTextInput(); }

void Window::showError(const std::string& text) {
  SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "", text.c_str(), nullptr);
}
