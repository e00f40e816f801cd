#pragma once
#include "load/UpdateFolder.h"

// Changes the update folder so that the game always finds one whole version, wherever the program is broken off. An
// update is fetched into a folder beside it; one rename declares that folder whole; then its files move in. A start
// that finds a whole folder moves the rest before anything is loaded.
class Downloads {
 public:
  explicit Downloads(const UpdateFolder& folder);

  std::string fetching(const std::string& file) const { return fetching_ + "/" + file; }  // where to write it
  void discardFetched();
  void putInPlace();  // throws when it can't; the installed files count then

  void recover();  // at a start
  void wipe();     // the installed files count again

 private:
  void moveIn();

  const std::string assets_, fetching_, whole_;
};
