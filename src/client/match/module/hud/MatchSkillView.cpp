/*
 * Shows the skills at work as a row of icons, each counting its remaining frames in its own data.
 * addSkillStatus adds an icon or prolongs the one of that name, updateSkill takes a frame from
 * each and disposes those that have run out, and sortSkillBtn closes the gaps.
 */
#include "match/module/hud/MatchSkillView.h"

#include "display/Tweens.h"
#include "model/Dynamic.h"
#include "quick/PhotoUtil.h"

namespace match {
namespace {
constexpr double iconSize = 30, iconGap = 3.75, drawnIconSize = 64;
}

MatchSkillView::MatchSkillView(Ref<Container> row, const LayoutPack& pack) : row_(std::move(row)), pack_(pack) {
  row_->removeAll(true);
  row_->touchable = false;
}

Ref<Container> MatchSkillView::makeIcon(const MatchSkillVO& skill) {
  if (skill.skillId != allOutAttackId) return PhotoUtil::getMatchSkillBar(skill, *row_);
  // Put at index 0, so it stands leftmost.
  auto icon = row_->add(make<Container>(), 0);
  icon->add(pack_.createImage("img_zhanchang_guwu"));
  return icon;
}

void MatchSkillView::addSkillStatus(const MatchSkillVO& skill) {
  constexpr double framesPerMinute = 60, scale = iconSize / drawnIconSize;
  double frames = skill.maintainTime * framesPerMinute;
  std::string name = "skill" + std::to_string(skill.skillId);
  if (auto shown = row_->findChild(name)) {
    // A skill of 2 starts with 120 frames; if it comes again with 50 left, the icon has 170.
    shown->data = shown->data.toDouble() + frames;
    return;
  }
  auto icon = makeIcon(skill);
  // A skill without an icon is not tracked at all.
  if (!icon) return;
  icon->name = name;
  icon->data = frames;
  icon->scale(scale);
  sortSkillBtn();
  // With little memory the icon simply appears at its final size, 30 / 64 of the drawn one.
  if (!the<Dynamic>().isLargeMemory) return;
  icon->alpha = 0;
  icon->scale(2 * scale);
  tween(icon->scope(), *icon, 1).scale(scale).to(&Node::alpha, 1).ease(ease::bounceInOut);
}

void MatchSkillView::updateSkill() {
  // Goes backwards, so disposing an icon doesn't move those still to be visited. An empty row ends
  // the loop before i is used.
  for (size_t i = row_->count(); i-- > 0;) {
    auto icon = row_->at(i);
    icon->data = icon->data.toDouble() - 1;
    if (icon->data.toDouble() > 0) continue;
    icon->dispose();
    sortSkillBtn();
  }
}

void MatchSkillView::sortSkillBtn() {
  for (size_t i = 0; i < row_->count(); i++) row_->at(i)->x = i * (iconSize + iconGap);
}

}  // namespace match
