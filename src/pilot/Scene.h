#pragma once
#include <set>

#include "base/Timers.h"
#include "pilot/World.h"

// A plain text that drives the client as a person would, one command a line; `commands` in Scene.cpp lists them. What
// goes wrong is thrown as a text that says what was there instead.
class Scene {
 public:
  explicit Scene(std::string pictures) : pictures_(std::move(pictures)) {}

  void play(const std::string& path);  // an error names the file and the line
  static std::string help();           // all commands

 private:
  struct Command;
  static const std::vector<Command>& commands();
  void perform(std::string_view line);
  void checkLog();  // nobody may leave an error in the log that the scene didn't expect

  void start(const std::string& options);
  void login(const std::string& name);
  void restart();
  void open(const std::string& module, const Value& body);
  void tap(const std::string& name);
  void touch(Point from, Point to, double ms);
  void carry(std::string_view rest);
  void press(Point from, Point to, double ms);  // the finger stays there until `lift`
  void lift();
  void wander(double seconds, unsigned seed);
  void type(const std::string& name, const std::string& text);
  void wait(const std::string& name, double seconds, bool there);
  void reply(const std::string& rest);
  void expect(const std::string& rest);
  void expectSent(int command, const std::string& json);
  void shot(const std::string& file);

  World& world();
  Ref<Node> seen(const std::string& name);
  Ref<Node> reachable(const std::string& name);
  void watchLog();
  void beginStep();  // what `expect` looks back to

  const std::string pictures_;
  std::string folder_;  // of the scene that is played
  std::unique_ptr<World> world_;
  struct Line {
    std::string text;
    bool error, expected;
  };
  std::vector<Line> log_;
  Point finger_;
  size_t logFrom_ = 0, sentFrom_ = 0, unsentFrom_ = 0;
  std::unique_ptr<Scope> scope_;
};
