#pragma once
#include <map>

#include "pilot/Census.h"
#include "pilot/Hand.h"

// A plain text that drives the client as a person would, one command a line (see Commands.h). Beside what its lines
// expect, it fails on an error in the log, on a request that the stand-in doesn't know, on nodes that outlive the
// program, and on the denial of a name that nothing ever had.
class Scene {
 public:
  explicit Scene(std::string pictures) : pictures_(std::move(pictures)) {}

  void play(const std::string& path);                              // an error names the file and the line
  const std::filesystem::path& folder() const { return folder_; }  // of that file

  void start(World::Options options);  // ends what ran before
  void restart();
  World& world();
  Hand& hand();

  void wait(const std::string& name, double seconds = World::patience);  // for a module, or for a node to be seen
  void waitUntilGone(const std::string& name, double seconds);
  void denies(const std::string& path);  // notes that the line would also hold if the name were misspelt
  void shot(const std::string& file) { keep(file, world().picture()); }
  void keep(const std::string& file, const Bytes& png);  // among its pictures

 private:
  void perform(std::string line);
  void checkJournal();
  void checkDenials();
  void end();

  const std::string pictures_;
  std::filesystem::path folder_;
  int line_ = 0;
  std::map<std::string, int> denied_;  // names, with their lines
  Census census_;
  std::unique_ptr<World> world_;
  std::unique_ptr<Hand> hand_;
};
