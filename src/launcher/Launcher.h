#pragma once
#include "load/AssetLoad.h"

// The program's first phase: puts up the loading screen, hands it and what else it shows over to the game
// (quick/LauncherParts.h), and calls the game's start.
class Launcher {
 public:
  void start(std::function<void()> startGame);

 private:
  Ref<AssetLoad> load_;
  Scope scope_;
};
