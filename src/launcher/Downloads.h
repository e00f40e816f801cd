#pragma once
#include <vector>

#include "load/UpdateFolder.h"

// Changes the update folder so that the game always finds one whole version, wherever the program is broken off. An
// update is fetched into a folder beside it; one rename declares that folder whole; then its files move in. A start
// that finds a whole folder moves the rest before anything is loaded. The caller holds the folder's lock.
class Downloads {
 public:
  explicit Downloads(const UpdateFolder& folder);

  std::string fetching(const std::string& file) const { return fetching_ + "/" + file; }  // where to write it
  void discardFetched();
  // Throws when one of the set's files is missing, and nothing changes; or when they can't be moved in, and the
  // installed files count.
  void putInPlace(const std::vector<std::string>& set);

  bool areOurs() const;  // otherwise a folder of the user's has the name of ours, and must be left alone
  void recover();        // at a start
  void wipe();           // the installed files count again

 private:
  void moveIn();

  const std::string assets_, fetching_, whole_;
};
