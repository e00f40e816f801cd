#pragma once
#include <set>

class Account;

// How far a manager is in the tutorial: `account.get<Progress>()`.
struct Progress {
  int lastStep = 0;  // of the course; a story doesn't move it
  std::set<int> finishedGroups;

  explicit Progress(Account& account);
  void complete(int step);
  bool isLearning() const;
};
