#pragma once
#include <optional>

#include "device/FolderLock.h"
#include "launcher/CheckVersion.h"
#include "launcher/UnCompress.h"
#include "load/AssetLoad.h"

// The program's first phase: puts up the loading screen, brings the assets up to date where an update host is set,
// hands what it shows over to the game (quick/LauncherParts.h), and calls the game's start. An update that is declined
// or fails ends the start. While one program holds the update folder, others start with what lies there.
class Launcher {
 public:
  void start(std::function<void()> startGame);

 private:
  void prepareUpdateFolder();
  void load(std::initializer_list<const char*> files, std::function<void(const Ref<AssetStore>&)> loaded);
  void checkUpdate();
  void onReport(const UpdateReport& report);
  void askToUpdate(const std::string& set);
  void update(const std::string& set);
  void loadMain();
  void handOver(const AssetStore& assets);
  void reloadLoadingUI(Callback<> loadingCompleted);

  std::function<void()> startGame_;
  std::optional<FolderLock> lock_;  // of the update folder; kept during the game, whose files must not change
  Ref<AssetLoad> load_;
  std::optional<CheckVersion> check_;
  std::optional<UnCompress> update_;
  bool updating_ = false;
  Scope question_, untilHandOver_, scope_;
};
