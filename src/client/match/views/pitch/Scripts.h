#pragma once
#include "match/controllers/MatchSession.h"
#include "match/models/script.h"
#include "match/views/pitch/Celebration.h"
#include "match/views/pitch/Substitutions.h"

namespace match {
// Runs the steps of special frames: whistles, banners, fades, holds, camera cuts and the celebration of a goal. Several
// scripts may be under way, each with its own hold; they all end when this is destroyed.
class Scripts {
 public:
  Scripts(MatchSession& session, Pitch& pitch, Substitutions& substitutions)
      : session_(session), pitch_(pitch), substitutions_(substitutions) {}

  void play(const MatchFrameInfo& frame);
  bool celebrating() const { return cheer_ != nullptr; }
  void endCelebration();

 private:
  struct Run {
    MatchFrameInfo frame;
    std::vector<ScriptStep> steps;
    size_t next = 0;
  };
  // A celebration and all that lasts as long.
  struct Cheer {
    Playback::Hold hold;
    std::optional<Celebration> show;
    std::optional<SkipArea> skipArea;
    Scope scope;
  };

  void goOn(const Ref<Run>& run);
  void show(const ScriptStep& step, const MatchFrameInfo& frame);
  void holdThenGoOn(const ScriptStep& step, const Ref<Run>& run);
  void fadeThenGoOn(const Ref<Run>& run);
  void showBanner(int id);
  void celebrate(const MatchFrameInfo& frame);
  void controlCamera(const ScriptStep& step, const MatchFrameInfo& frame);

  MatchSession& session_;
  Pitch& pitch_;
  Substitutions& substitutions_;
  std::unique_ptr<Cheer> cheer_;
  Scope scope_;
};
}  // namespace match
