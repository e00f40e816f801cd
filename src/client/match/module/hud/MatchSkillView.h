#pragma once
#include "layout/LayoutPack.h"
#include "model/wire/MatchSkillVO.h"

namespace match {

constexpr int allOutAttackId = 5000;

// The icons of the skills that work on one side, the newest first.
class MatchSkillView {
 public:
  MatchSkillView(Ref<Container> row, const LayoutPack& pack);

  void addSkillStatus(const MatchSkillVO& skill);  // one that is there lasts longer
  void updateSkill();                              // a frame has been played
  void removeAllSkillBtns() { row_->removeAll(true); }

 private:
  Ref<Container> makeIcon(const MatchSkillVO& skill);
  void sortSkillBtn();

  const Ref<Container> row_;  // an icon's data is the number of frames that it has left
  const LayoutPack& pack_;
};

}  // namespace match
