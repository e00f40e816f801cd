#pragma once
#include "layout/LayoutPack.h"
#include "model/wire/MatchSkillVO.h"

namespace match {

// The buttons of the coaches' skills. Each fills with the morale, and can be used once that covers its cost.
class SkillSlots {
 public:
  SkillSlots(Ref<Container> slots, const LayoutPack& pack) : sprite(std::move(slots)), pack_(pack) {}
  const Ref<Container> sprite;

  void initSkillBtn(const std::vector<Ref<MatchSkillVO>>& skills, const std::function<void(int skillId)>& use);
  bool isSkillInit() const { return !slots_.empty(); }
  void setMorale(int morale);
  void lock();  // for good

  // For the tutorial; null without a skill.
  Ref<Button> first() const { return slots_.empty() ? nullptr : slots_.front().button; }
  Ref<Button> offerFirstAlone();  // whatever the morale

 private:
  struct Slot {
    Ref<Container> frame;
    Ref<Button> button;
    int cost;
  };
  void update(const Slot& slot) const;
  void light(Button& button) const;

  const LayoutPack& pack_;
  std::vector<Slot> slots_;  // those that hold a skill
  int morale_ = 0;
  bool locked_ = false;
};

}  // namespace match
