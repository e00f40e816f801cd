#pragma once
#include "match/controllers/MatchSession.h"
#include "match/module/hud/MatchSkillView.h"
#include "match/module/hud/PowerBar.h"
#include "match/module/hud/SkillSlots.h"

namespace match {

// Coaches' skills and the all-out attack, from the tap to what the server's answer shows.
class Skills {
 public:
  Skills(Container& ui, const LayoutPack& pack, MatchSession& session, PowerBar& power);

  SkillSlots slots;
  const Ref<Button> attackBtn;

  void playEffect(const MatchEvent::Effect& effect);
  void updateSkillStatus();  // a frame has been played
  void removeAllSkillStatus();

 private:
  void attack();
  Ref<const MatchSkillVO> skillOf(const MatchExtraDataVO& event) const;
  void apply(const MatchSkillVO& skill, bool usedByHome, int power);
  int lastFrame() const { return session_.playback.frameIndex() - 1; }

  const LayoutPack& pack_;
  MatchSession& session_;
  PowerBar& power_;
  MatchSkillView homeIcons_, awayIcons_;
};

}  // namespace match
