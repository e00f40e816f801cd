/*
 * Builds the announcement of a skill or an all-out attack and plays it once on its user's side of
 * the screen. The two builders fill different clips from the shared pack, while showSkillPopup
 * clears the side, places the clip and hands both callbacks to playOnce. The caller's effect hangs
 * on these callbacks, so an earlier popup is hidden and not removed.
 */
#include "match/module/hud/skillPopup.h"

#include "match/module/hud/MatchSkillView.h"
#include "match/module/hud/clips.h"
#include "quick/PhotoUtil.h"
#include "quick/SharedPacks.h"
#include "runtime/Layers.h"
#include "runtime/Screen.h"

namespace match {
namespace {
// Without the mark, find gives npos and the whole text is kept.
std::string upTo(const std::string& whole, std::string_view mark) { return whole.substr(0, whole.find(mark)); }

Ref<Clip> attackPopup(const LayoutPack& pack, const std::string& announcement, bool home) {
  auto clip = pack.createClip(home ? "mc_bomingyiji_zuo" : "mc_bomingyiji_you");
  // Of "A释放B" only "A" remains.
  clip->child<Container>("spr_bomingyiji_wenzi")->child<TextField>("managerName")->text = upTo(announcement, "释放");
  return clip;
}

Ref<Clip> coachPopup(const LayoutPack& pack, const MatchSkillVO& skill, const std::string& announcement, bool home) {
  const std::string id = std::to_string(skill.skillId), plainTitle = "spr_skill_biaoti_1023";
  auto clip = pack.createClip(home ? "mc_skill_cSkill_1" : "mc_skill_cSkill_2");
  PhotoUtil::SetCoachBodyImage(id, clip->child<Container>("coachSpr")->child<Image>("coachImg"), true);
  auto title = clip->child<Container>(plainTitle);
  // The title in the clip is just a holder: its content gives way to the skill's own title, or to
  // the plain one if the pack has none for this id.
  title->removeAll(true);
  title->add(pack.createSprite(pack.hasSprite("spr_skill_biaoti_" + id) ? "spr_skill_biaoti_" + id : plainTitle));
  auto words = clip->child<Container>("spr_skill_gg_wenzi");
  words->child<TextField>("managerName")->text = upTo(announcement, "队");
  auto description = words->child<TextField>("skillDes");
  description->text = upTo(skill.skillDescribe, "（");
  description->grow = TextField::Grow::down;
  return clip;
}
}  // namespace

void showSkillPopup(const MatchSkillVO& skill, const std::string& announcement, bool home, std::function<void()> ended,
                    std::function<void()> gone) {
  auto pack = the<SharedPacks>().find("match_com");
  if (!pack) {
    // Both are still called, in the usual order: playEffect applies the skill in the first and
    // gives the touch back in the second.
    ended();
    return gone();
  }
  Container& layer = *layers().layerMatchUI;
  const std::string side = home ? "L" : "R", name = "coachSkill" + side;
  if (auto playerSkill = layer.findChild("playerSkill" + side)) playerSkill->dispose();
  // Goes through all children, as several hidden popups of this side may still be playing under
  // the same name.
  for (const auto& earlier : layer.children())
    if (earlier->name == name) earlier->alpha = 0;  // it plays on, so that its skill takes effect
  auto clip = skill.skillId == allOutAttackId ? attackPopup(*pack, announcement, home)
                                              : coachPopup(*pack, skill, announcement, home);
  // On a screen of 1136 by 640 the away side's popup is at 906, 265 and the home side's at 142,
  // 265.
  Point at{home ? 142.0 : screen().visibleWidth() - 230.0, std::floor(screen().visibleHeight() / 2.0) - 55};
  playOnce(clip, layer, {name, at, 0.5, std::move(ended), std::move(gone)});
}

}  // namespace match
