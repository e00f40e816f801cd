#pragma once
#include <string>

// Keeps other programs that ask for the same lock out of a folder. It leaves no file behind, and is released when it is
// destroyed or its process ends in any way.
class FolderLock {
 public:
  explicit FolderLock(const std::string& path);  // makes a missing folder; throws when it can't, or another holds it
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;

 private:
  int folder_;
};
