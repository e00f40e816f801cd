#pragma once
#include "base/Scope.h"
#include "load/AssetLoad.h"

// From the start of the program to the login: texts, shared packs, configuration tables and 3D models, one after the
// other on one progress bar. A file without which nothing works can be tried again.
class StartUp {
 public:
  void start() { loadTexts(); }
  bool asks = false;  // whether to try again or to leave

 private:
  struct Stage {
    const char* text;
    double from, span;  // percent
  };
  void show(const Stage& stage, double ratio);
  void loadTexts();
  void readTexts(const AssetStore& assets);
  void loadShared();
  void useShared(Ref<AssetStore> assets);
  void unpack();
  void loadModels();
  void login();
  void missing(const std::string& file, void (StartUp::*retry)() = &StartUp::loadShared);
  void askToRetry(const std::string& file, Callback<> retry);

  Ref<AssetLoad> load_;
  double startedAt_ = 0;
  Scope scope_;
};
