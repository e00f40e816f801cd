#pragma once
#include <set>

#include "base/Scope.h"
#include "model/AccountData.h"

// How far the manager has come in the tutorial.
struct GuideProgress : AccountData {
  int step = 0;           // to go on with; 0 when there is none
  bool isSingle = false;  // its scripted match runs
  std::string skipFrame;  // the frames of that match that are shown: "1~300；900~1200"
  std::set<int> finishedGroups;
  Callback<> afterStory;  // while a story runs: the runner takes and calls it when the story has ended normally

  void resume(int lastStep, int roleLevel);  // the last one that the server has recorded
  void resetAccount() override { *this = GuideProgress(); }
};
