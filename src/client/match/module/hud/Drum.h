#pragma once
#include "layout/LayoutPack.h"
#include "match/module/hud/MoraleBar.h"

namespace match {

// A spectator's drum: taps fill its gauge, time drains it, and a full one cheers.
class Drum {
 public:
  Drum(Container& board, const LayoutPack& pack, const MoraleBar& gauge, std::function<void()> cheer);
  const Ref<Button> daguBtn;

 private:
  void beat();
  void showGain() const;
  void setViewerMorale(int value);

  const LayoutPack& pack_;
  const MoraleBar& gauge_;
  const std::function<void()> cheer_;
  const Ref<Clip> clip_;
  int value_ = 0;
  double lastTap_ = 0;  // of those that came while the clip played
};

}  // namespace match
