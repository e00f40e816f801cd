/*
 * Ties the manager's skills to the slots in their order and lets the morale decide which can be
 * used. initSkillBtn fills slots_, and setMorale then passes each change to update, which sets the
 * button and the fill. After lock() the morale is still stored but no longer shown.
 */
#include "match/module/hud/SkillSlots.h"

#include "match/module/hud/clips.h"
#include "quick/PhotoUtil.h"

namespace match {

void SkillSlots::initSkillBtn(const std::vector<Ref<MatchSkillVO>>& skills, const std::function<void(int)>& use) {
  for (size_t i = 0; i < sprite->count(); i++) {
    auto frame = std::static_pointer_cast<Container>(sprite->at(i));
    auto button = frame->child<Button>("skillBtn");
    if (i >= skills.size()) {
      // A slot without a skill stays out of slots_, so later changes of the morale can't enable
      // it.
      button->setEnabled(false);
      continue;
    }
    const MatchSkillVO& skill = *skills[i];
    if (auto bar = PhotoUtil::getMatchSkillBar(skill, *button->skinSprite())) bar->name = "matchSkillBar";
    button->setText(skill.skillName);
    button->on(Event::triggered, button->scope(), [this, use, id = skill.skillId, &tapped = *button](Event&) {
      use(id);
      light(tapped);
    });
    slots_.push_back({frame, button, skill.useMorale});
    update(slots_.back());
  }
}

void SkillSlots::setMorale(int morale) {
  if (std::exchange(morale_, morale) == morale || locked_) return;
  for (const Slot& slot : slots_) update(slot);
}

void SkillSlots::update(const Slot& slot) const {
  bool usable = morale_ >= slot.cost;
  // Must come before setEnabled: the light marks the change from unusable to usable, which can't
  // be told afterwards.
  if (usable && !slot.button->enabled()) light(*slot.button);
  slot.button->setEnabled(usable);
  slot.button->skin()->filter = nullptr;  // the fill greys what is still missing
  // A morale of 30 against a cost of 80 fills 37 percent. A cost of 0 is already met at a morale
  // of 0 and doesn't reach the division.
  slot.frame->fill = usable ? 100 : std::floor(morale_ * 100.0 / slot.cost);
}

void SkillSlots::light(Button& button) const {
  flash(button, pack_, "mc_anniuxiaoguio02", {.name = "skillBtnMc", .at = {-8, -8}});
}

void SkillSlots::lock() {
  locked_ = true;
  for (const Slot& slot : slots_) {
    slot.button->setEnabled(false);
    slot.frame->fill = 0;
  }
}

Ref<Button> SkillSlots::offerFirstAlone() {
  sprite->visible = true;
  for (size_t i = 1; i < sprite->count(); i++) sprite->at(i)->visible = false;
  if (slots_.empty()) return nullptr;
  // The cost is changed in the slot itself, so the skill also stays usable when setMorale updates
  // it later.
  slots_.front().cost = 0;
  update(slots_.front());
  return first();
}

}  // namespace match
