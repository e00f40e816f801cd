#pragma once
#include <filesystem>
#include <memory>

#include "Client.h"
#include "pilot/Journal.h"

// The client as a user has it, the servers that it talks to, and a device of its own, whose clock is turned by hand.
class World {
 public:
  struct Options {
    int width = 1136, height = 768;
    int seed = 1;  // of all chance
    bool worker = true;
    std::string missing;   // a file that isn't among the assets: "ui/Rank.bxa"
    bool damaged = false;  // that file is there, but only its first half
    LocalDate date{2026, 5, 20, 10};
    // Of an account server outside, or "standin" for a stand-in that is a program of its own; the clock is real then.
    std::string host;
    int port = 0;
    std::string settings;  // others, one a line
  };
  explicit World(Options options);
  ~World();

  void restart();  // the program again, on the same device
  static constexpr double frameMs = 1000 / 30.0;
  void frame(double ms = frameMs);  // as soon as nothing is under way any more
  void run(double seconds, double msPerFrame = frameMs);
  static constexpr double patience = 10;  // seconds of the game's time
  bool until(const std::function<bool()>& reached, double seconds = patience);
  Bytes picture();  // PNG; no time passes

  Client& client() { return *client_; }
  StandIn& standIn() { return *standIn_; }
  Journal& journal() { return *journal_; }

 private:
  void start();
  void end();
  bool byHand() const { return options_.host.empty(); }

  struct Program;
  const Options options_;
  const std::filesystem::path device_;
  double epoch_;
  std::unique_ptr<Slots> slots_;
  std::unique_ptr<Client> client_;
  std::unique_ptr<StandIn> standIn_;
  std::unique_ptr<Program> program_;
  std::unique_ptr<Journal> journal_;
};
