#pragma once
#include <functional>

// How far the check or the update has come.
struct UpdateReport {
  enum Stage { localVersion, serverVersion, downloading, writing, done };
  static constexpr double failed = -1;  // the ratio of an update that has stopped

  Stage stage;
  double ratio;                   // of the current file
  size_t current = 0, total = 0;  // files of the set; 0 before its list is known

  using Listener = std::function<void(const UpdateReport&)>;
};
