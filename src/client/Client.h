#pragma once
#include "base/Slots.h"
#include "display/Engine.h"

// The game program: an engine, and all that exists once (`the<T>()`). The settings are read before it is made.
//
//   Slots slots;
//   the<Settings>().readArguments(count, arguments);
//   Client client;
//   client.engine.openWindow("…");
//   client.start();
//   client.engine.run();
class Client {
 public:
  Client();
  ~Client();  // takes everything along that exists once
  Engine engine;

  void start();
  void askToLeave();  // the back and menu keys, and the window's close button
  void leave();

 private:
  void buildRoot();
  void render();
  void key(EventSource::Event& event);
  void watchConsoleGesture();

  Scope scope_;
  int pressedFrames_ = 0;
  Point pressedAt_;
};
