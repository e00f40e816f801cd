/*
 * Drives a Window through SDL's offscreen driver and checks its drawing, input, frame timing and
 * focus handling, along with the clipboard and memory functions of the device. Input is simulated
 * by pushing SDL events, which wait in SDL's queue until window->poll() hands them to the
 * callbacks. The fixture logs touches, deactivation and lost contexts as short texts, so one
 * comparison covers both their content and their order.
 */
#include <SDL2/SDL.h>
#include <epoxy/gl.h>

#include "device/Device.h"
#include "device/DeviceTest.h"
#include "device/Window.h"

using testing::ElementsAre;

struct WindowTest : DeviceTest {
  std::vector<std::string> log;
  std::unique_ptr<Window> window;
  WindowTest() {
    // The final 0 keeps a driver already chosen in the environment. It must be set before the
    // window starts SDL's video.
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    window = std::make_unique<Window>("test", 320, 200);
    window->onTouch = [this](const Finger& finger) {
      // Indexed by finger.phase, so the order must be that of the phase's values. An entry reads
      // "1began160,100": id, phase, then x and y cut to whole numbers.
      const char* phases[] = {"began", "moved", "ended", "cancelled"};
      log.push_back(std::to_string(finger.id) + phases[finger.phase] + std::to_string(int(finger.x)) + "," +
                    std::to_string(int(finger.y)));
    };
    window->onDeactivate = [this] { log.push_back("deactivate"); };
    window->onContextLost = [this] { log.push_back("lost"); };
  }
  static void mouse(unsigned type, int x, int y) {
    SDL_Event event{};
    event.type = type;
    // SDL keeps the position of a motion and of a button press in different members of the event
    // union.
    if (type == SDL_MOUSEMOTION) {
      event.motion.x = x, event.motion.y = y;
    } else {
      event.button.button = SDL_BUTTON_LEFT;
      event.button.state = type == SDL_MOUSEBUTTONDOWN ? SDL_PRESSED : SDL_RELEASED;
      event.button.x = x, event.button.y = y;
    }
    SDL_PushEvent(&event);
  }
  // x and y are fractions of the window: 0.5, 0.5 in a window of 320 by 200 arrives as 160,100.
  static void finger(unsigned type, int64_t id, float x, float y) {
    SDL_Event event{};
    event.tfinger.type = type;
    event.tfinger.fingerId = id;
    event.tfinger.x = x, event.tfinger.y = y;
    SDL_PushEvent(&event);
  }
};

TEST_F(WindowTest, HasNoFrameWhenItIsAsLargeAsTheDisplay) {
  auto fillsDisplay = [] { return (SDL_GetWindowFlags(SDL_GL_GetCurrentWindow()) & SDL_WINDOW_FULLSCREEN) != 0; };
  EXPECT_FALSE(fillsDisplay());
  SDL_Rect display{};
  SDL_GetDisplayBounds(0, &display);
  // Reset first, because plain assignment would build the new window while the old one still
  // exists.
  window.reset();
  window = std::make_unique<Window>("test", display.w, display.h);
  EXPECT_TRUE(fillsDisplay());
  EXPECT_EQ(window->height(), display.h);
}

TEST_F(WindowTest, DrawsWithDepthAndStencil) {
  auto check = [&](uint8_t red) {
    glClearColor(red / 255.0f, 0, 1, 1);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    uint8_t pixel[4] = {};
    // Reads the pixel in the far corner, which shows that the drawing area reaches the full 320 by
    // 200. It is read before present(), since a swap may leave the back buffer undefined.
    glReadPixels(319, 199, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
    EXPECT_THAT(pixel, ElementsAre(red, 0, 255, 255));
    window->present();
  };
  EXPECT_EQ(window->width(), 320);
  check(51);
  int depth = 0, stencil = 0;
  glGetIntegerv(GL_DEPTH_BITS, &depth);
  glGetIntegerv(GL_STENCIL_BITS, &stencil);
  EXPECT_GE(depth, 16);
  EXPECT_GE(stencil, 8);
  window->loseContext();
  EXPECT_THAT(log, ElementsAre("lost"));
  // Another red than before, so a pixel left over from the first check can't pass.
  check(102);
}

TEST_F(WindowTest, EveryTouchThatBeganEnds) {
  mouse(SDL_MOUSEMOTION, 1, 1);  // no button down: no touch
  mouse(SDL_MOUSEBUTTONDOWN, 10, 20);
  finger(SDL_FINGERDOWN, 770, 0.5, 0.5);
  mouse(SDL_MOUSEMOTION, 11, 21);
  mouse(SDL_MOUSEBUTTONUP, 12, 22);
  // Finger 770 still holds id 1 and the mouse uses 0, so this one becomes 2.
  finger(SDL_FINGERDOWN, 771, 0.25, 0.5);
  finger(SDL_FINGERUP, 771, 0.25, 0.5);
  SDL_Event event{};
  event.type = SDL_APP_WILLENTERBACKGROUND;
  SDL_PushEvent(&event);
  // Going to the background has already cancelled this finger at 160,100, so its late end must log
  // nothing.
  finger(SDL_FINGERUP, 770, 0.5, 0.5);
  window->poll();
  EXPECT_THAT(log, ElementsAre("0began10,20", "1began160,100", "0moved11,21", "0ended12,22", "2began80,100",
                               "2ended80,100", "1cancelled160,100", "deactivate"));
}

TEST_F(WindowTest, APressThatBringsItToTheFrontIsNoTap) {
  mouse(SDL_MOUSEBUTTONDOWN, 10, 20);
  SDL_Event event{};
  event.type = SDL_WINDOWEVENT;
  // Gaining the focus cancels the press under way, and the release that follows is ignored.
  event.window.event = SDL_WINDOWEVENT_FOCUS_GAINED;
  SDL_PushEvent(&event);
  mouse(SDL_MOUSEBUTTONUP, 10, 20);
  window->poll();
  EXPECT_THAT(log, ElementsAre("0began10,20", "0cancelled10,20"));
}

TEST_F(WindowTest, KeysComeAsTheFieldsNeedThem) {
  std::vector<int> keys;
  window->onKey = [&](const Key& key) { keys.push_back(key.pressed ? key.code : -key.code); };
  SDL_Event event{};
  // Six keys go in and five codes come out: the letter yields no key event.
  for (auto key : {SDLK_ESCAPE, SDLK_MENU, SDLK_LEFT, SDLK_DOWN, SDLK_BACKSPACE, SDLK_a}) {
    event.type = SDL_KEYDOWN;
    event.key.keysym.sym = key;
    event.key.state = SDL_PRESSED;
    SDL_PushEvent(&event);
  }
  window->poll();
  EXPECT_THAT(keys, ElementsAre(16777238, 16777234, 37, 40, 8));
}

TEST_F(WindowTest, TextsComeAsTheFieldsNeedThem) {
  if (SDL_PATCHLEVEL >= 50) GTEST_SKIP() << "An SDL 2 that is SDL 3 within crashes when a program pushes a text";
  window->onText = [&](const std::string& text) { log.push_back("typed " + text); };
  window->onCompose = [&](const std::string& text) { log.push_back("composing " + text); };
  window->startTextInput(10, 10, 100, 20);
  // One event serves twice, since pushing copies it into SDL's queue.
  SDL_Event event{};
  event.type = SDL_TEXTEDITING;
  strcpy(event.edit.text, "ni");
  SDL_PushEvent(&event);
  event.type = SDL_TEXTINPUT;
  strcpy(event.text.text, "你");
  SDL_PushEvent(&event);
  window->poll();
  EXPECT_THAT(log, ElementsAre("composing ni", "typed 你"));
}

TEST_F(WindowTest, FramesKeepTheirRateWithoutWork) {
  window->setFrameRate(100);
  // The rate asked for is cut to 40 frames a second, or 25 ms each.
  EXPECT_EQ(window->frameRate(), 40);
  // Ends the frame under way, so that the measurement starts near a frame's beginning.
  window->waitForFrame();
  double start = now();
  clock_t work = clock();
  for (int i = 0; i < 8; i++) window->waitForFrame();
  // One frame of tolerance: eight waits must take at least 175 ms.
  EXPECT_GE(now() - start, 7 * 25);
  // clock() counts processor time, not time passed, so waiting in a busy loop would fail here.
  EXPECT_LT(double(clock() - work) / CLOCKS_PER_SEC, 0.1);
  loop.clock.setByHand(0);
  window->waitForFrame();  // would never end
}

TEST_F(WindowTest, WaitsForVerticalSyncOnlyWithTheFocus) {
  for (auto [change, interval] : {std::pair{SDL_WINDOWEVENT_FOCUS_GAINED, 1}, {SDL_WINDOWEVENT_FOCUS_LOST, 0}}) {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = change;
    SDL_PushEvent(&event);
    window->poll();
    EXPECT_EQ(SDL_GL_GetSwapInterval(), interval);
  }
}

TEST_F(WindowTest, TheClipboardTakesTexts) {
  // SDL hands over a copy that the caller must release with SDL_free; the pointer does so at the
  // end of each check.
  auto held = [] { return std::unique_ptr<char, void (*)(void*)>(SDL_GetClipboardText(), SDL_free); };
  device::copyToClipboard("中文");
  EXPECT_STREQ(held().get(), "中文");
  device::clearClipboard();
  EXPECT_STREQ(held().get(), "");
}

TEST(Device, KnowsItsMemory) {
  auto memory = device::memory();
  EXPECT_GT(memory.own, 1e6);
  EXPECT_LE(memory.own, memory.total);
}
