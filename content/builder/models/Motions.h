#pragma once
#include "builder/models/Body.h"
#include "builder/models/Clip.h"

namespace models {

// The clips of models/motions.txt, on the timeline that the table of actions lays out.
class Motions {
 public:
  struct Action {
    int first, last, contact;  // frames of the timeline; no contact is 0
  };

  // Throws when a row of the table has no clip.
  Motions(const std::filesystem::path& file, const std::filesystem::path& table, const Body& body);

  const std::map<int, Action>& actions() const { return actions_; }
  const Clip& clip(int action) const { return clips_.at(actions_.at(action).first); }
  std::vector<Pose> frames(int action) const { return clip(action).bake(skeleton_, figure_); }
  std::vector<Pose> timeline(int from, int to) const;  // without `to`, and no further than the table goes

 private:
  const Action& actionOf(Words& line) const;

  Skeleton skeleton_;
  Model figure_;
  std::map<int, Action> actions_;  // by id
  std::map<int, Clip> clips_;      // by first frame
};

}  // namespace models
