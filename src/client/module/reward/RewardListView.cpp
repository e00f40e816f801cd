/*
 * Lists what a match has earned in nine fixed slots and sends the claim, single or doubled, to
 * RewardProxy. The constructor fills the slots through nextSlot: first the coach's own experience,
 * then the trainers', then the items. What finds no slot is left out of the display. SETTLED
 * enables the close button.
 */
#include "module/reward/RewardListView.h"

#include "layout/LayoutPack.h"
#include "model/CoachStatic.h"
#include "model/Manager.h"
#include "module/reward/RewardProxy.h"
#include "quick/PhotoUtil.h"
#include "quick/closeBtn.h"
#include "quick/icons.h"
#include "runtime/BaseMediator.h"
#include "utils/texts.h"

namespace {
constexpr int slotCount = 9, levelOfDoubling = 5;

// Shows the gain, not the total: from 120 to 150 the text ends in "*30".
std::string experience(const RewardCoachVO& coach) {
  constexpr int experienceText = 60014;
  return Quick::getLanguage(experienceText) + "*" + std::to_string(coach.newExp - coach.oldExp);
}
}  // namespace

RewardListView::RewardListView(BaseMediator& mediator, Ref<RewardVO> reward)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_reward_ui2")), reward_(std::move(reward)) {
  constexpr int numberText = 60015;
  const RoleVO& role = *Quick::roleVO();
  ui()->child<Node>("imgLight")->touchable = false;  // it reaches over the top bar
  // All slots start hidden; nextSlot shows the ones it hands out.
  for (int i = 0; i < slotCount; i++) ui()->child<Node>("sprItem" + std::to_string(i))->visible = false;
  // The first slot is still free here, so this result needs no null check, unlike those in the
  // loops below.
  PhotoUtil::SetCoachHeadImage(role.headImg,
                               nextSlot(role.roleName, experience(*reward_->mainCoachVO))->child<Image>("imgIcon"));
  for (const auto& gain : reward_->rewardTrainerVOs) {
    auto trainer = CoachStatic::getTrainerInfoById(gain->trainerXmlId);
    if (auto slot = nextSlot(trainer ? trainer->name : "", experience(*gain)))
      PhotoUtil::SetCoachHeadImage(std::to_string(gain->trainerXmlId), slot->child<Image>("imgIcon"));
  }
  for (const auto& item : reward_->rewardItems) {
    // Skipped before a slot is taken, so it leaves no gap in the row.
    if (!RewardProxy::isShown(item->itemId)) continue;
    auto known = item->cfg();
    auto slot = nextSlot(known ? known->name : "", Quick::getLanguage(numberText) + "*" + std::to_string(item->num));
    if (slot && known) Quick::replaceIcon(*slot, item->itemId);
    // An item without a table entry keeps its slot and its number, but shows no icon.
    if (slot) slot->child<Image>("imgIcon")->visible = known != nullptr;
  }
  if (role.roleLevel < levelOfDoubling) {
    auto claim = ui()->child<Button>("btnRecive");
    // With the doubling button hidden, the plain one moves to the middle: on a stage 960 wide, a
    // button of 200 goes to 380.
    claim->x = (screen().cStageWidth - claim->width()) / 2;
    ui()->child<Button>("btnDoubleRecive")->visible = false;
  }
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event.target->name); });
  hear(RewardProxy::SETTLED, [] { Quick::enableCloseBtn(true); });
  guide("Guide1205", [] { return true; });
}

// Hands out slots from sprItem0 upwards and counts them in slots_. After sprItem8 it returns null
// and changes nothing.
Ref<Container> RewardListView::nextSlot(const std::string& name, const std::string& content) {
  if (slots_ == slotCount) return nullptr;
  auto slot = ui()->child<Container>("sprItem" + std::to_string(slots_++));
  slot->visible = true;
  slot->child<TextField>("tfName")->text = name;
  slot->child<TextField>("tfName")->shrink = true;
  slot->child<TextField>("tfContent")->text = content;
  return slot;
}

void RewardListView::onTriggered(const std::string& button) {
  if (button == "btnRecive" || button == "btnDoubleRecive")
    mediator()->proxy<RewardProxy>().claim(reward_, button != "btnRecive");
}
