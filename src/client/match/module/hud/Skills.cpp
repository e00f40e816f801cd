/*
 * Sends the taps on skills and on the all-out attack to the server, and shows what the match
 * events report back. A tap itself changes no power and adds no icon: playEffect starts the
 * announcement, and apply does the rest when its clip has ended. updateSkillStatus moves the icons
 * and the attack's cooldown on by a frame. Sides are told apart by comparing role ids with the
 * header's homeRoleId.
 */
#include "match/module/hud/Skills.h"

#include "match/module/hud/clips.h"
#include "match/module/hud/skillPopup.h"
#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "quick/guide.h"
#include "quick/matchRoad.h"
#include "quick/prompts.h"

namespace match {
namespace {
constexpr int onOwnSide = 1, onOtherSide = 2;  // targets
constexpr int attacksPerMatch = 2;

// The attack isn't in the header's lists, so it gets a skill of its own here, and can go the same
// way through the popup, the icons and the buff. Its id makes showSkillPopup choose the attack's
// clip.
Ref<MatchSkillVO> allOutAttack() {
  auto skill = make<MatchSkillVO>();
  skill->skillId = allOutAttackId;
  skill->target = onOwnSide;
  skill->maintainTime = 15;
  skill->effectTypeDesc = "进攻能力";
  return skill;
}
}  // namespace

Skills::Skills(Container& ui, const LayoutPack& pack, MatchSession& session, PowerBar& power)
    : slots(ui.child<Container>("rightBottomSpr")->child<Container>("skillsSpr"), pack),
      attackBtn(ui.child<Container>("rightBottomSpr")->child<Button>("btn_match_ware")),
      pack_(pack),
      session_(session),
      power_(power),
      homeIcons_(ui.child<Container>("infoBoardSpr")->child<Container>("homeSkillStatusSpr"), pack),
      awayIcons_(ui.child<Container>("infoBoardSpr")->child<Container>("awaySkillStatusSpr"), pack) {
  attackBtn->on(Event::triggered, attackBtn->scope(), [this](Event&) { attack(); });
  MatchVSInfo& header = session.header();
  // The header is the session's own, so playEffect later compares with this id and takes the
  // manager's events for the home side's.
  if (Quick::isSingle()) header.homeRoleId = the<Dynamic>().managerId;
  // Leaves the slots without a skill, and isSkillInit() false.
  if (header.showGuess() || header.mySkills().empty()) return;
  slots.initSkillBtn(header.mySkills(), [this](int skillId) {
    the<GameSocket>().sendData(Cmd::USE_MATCH_SKILL, Value::list({skillId, lastFrame()}));
  });
}

void Skills::attack() {
  const CurrentMatch& context = the<CurrentMatch>();
  // Tested before the cooldown, so after the second use the message is that none are left, even
  // while the skill still cools.
  if (context.skillUseTime >= attacksPerMatch)
    return Quick::openPrompt("搏命一击限制使用2次，您的次数已用完！", 0xFFFFFF, "left");
  if (context.skillCoolTime > 0) return Quick::openPrompt("搏命一击技能冷却中");
  the<GameSocket>().sendData(Cmd::MATCH_INCITE, lastFrame());
  flash(*attackBtn, pack_, "mc_effect_ui_01", {.name = "wareBtnMc", .at = {78.4, 79.95}});
}

// The order matters: an attack is recognised by its type before any lookup by id, and in the
// tutorial's match every other event shows the first home skill, if there is one. The NPC skills
// are the last resort.
Ref<const MatchSkillVO> Skills::skillOf(const MatchExtraDataVO& event) const {
  const MatchVSInfo& header = session_.header();
  if (event.type == InMatchEvents::incite) return allOutAttack();
  if (Quick::isSingle() && !header.homeSkills.empty()) return header.homeSkills.front();
  auto skill = header.getMatchSkill(event.id, header.getTypeByRoleId(event.roleId));
  return skill ? skill : getNpcMatchSkill(event.id);
}

void Skills::playEffect(const MatchEvent::Effect& effect) {
  const MatchExtraDataVO& event = effect.event;
  Ref<Node> used = slots.sprite;
  if (event.type == InMatchEvents::incite) used = attackBtn;
  // Touch is taken from the used control until the popup has faded. The |= below gives it back for
  // an own effect and changes nothing for another's.
  if (effect.own) used->touchable = false;
  bool home = event.roleId == session_.header().homeRoleId;
  auto skill = skillOf(event);
  // Skill and power are captured by value, as this runs only when the clip has ended, after
  // playEffect has returned.
  auto takeEffect = [this, skill, home, power = event.power] { apply(*skill, home, power); };
  showSkillPopup(*skill, event.msg, home, takeEffect, [used, own = effect.own] { used->touchable |= own; });
}

void Skills::apply(const MatchSkillVO& skill, bool usedByHome, int power) {
  if (skill.target != onOwnSide && skill.target != onOtherSide) return;
  // If the away side uses a skill on the other side, both comparisons are false and so equal: the
  // home side is affected.
  bool home = usedByHome == (skill.target == onOwnSide);
  (home ? homeIcons_ : awayIcons_).addSkillStatus(skill);
  // A power of 0 means that there is none to show. The side that isn't affected is passed as none
  // and keeps its value.
  if (power && home) power_.setTeamPower(power, {}, true);
  if (power && !home) power_.setTeamPower({}, power, true);
  if (!the<Dynamic>().isLargeMemory || !session_.window) return;
  for (int object = 1; object <= playerCount; object++)
    if (isHome(object) == home) session_.window->playPlayerBuff(object, skill.effectTypeDesc, skill.target);
}

void Skills::updateSkillStatus() {
  homeIcons_.updateSkill();
  awayIcons_.updateSkill();
  // The reference makes this count down the shared value that attack() tests; it stops at 0.
  if (int& cooling = the<CurrentMatch>().skillCoolTime; cooling > 0) cooling--;
}

void Skills::removeAllSkillStatus() {
  homeIcons_.removeAllSkillBtns();
  awayIcons_.removeAllSkillBtns();
}

}  // namespace match
