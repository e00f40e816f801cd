/*
 * Turns a skill id into what is seen: 100 and -100 move the offside line, other ids set or clear
 * the mark on a name tag, and a positive one also opens a pop-up with the player's photo. Pop-ups
 * are found by name in the match UI layer, one for each side, and dispose themselves once played.
 */
#include "match/views/pitch/playerSkill.h"

#include "model/Dynamic.h"
#include "model/PlayerStatic.h"
#include "model/table/DescriptionInfo.h"
#include "quick/PhotoUtil.h"
#include "quick/SharedPacks.h"
#include "runtime/Layers.h"
#include "runtime/Screen.h"

namespace match {
namespace {
constexpr int offsideSkill = 100;

void removePopup(const std::string& name) {
  if (auto popup = layers().layerMatchUI->findChild(name)) popup->dispose();
}

void showPopup(bool left, const Ref<PlayerVO>& player, bool isOwn, const std::string& description) {
  std::string side = left ? "L" : "R";
  // Checked before anything is removed: without a player, or with a coach's pop-up on that side,
  // the pop-up already there plays on.
  if (!player || layers().layerMatchUI->findChild("coachSkill" + side)) return;
  removePopup("playerSkill" + side);
  auto popup = layers().layerMatchUI->add(the<SharedPacks>().pack("match_com").createClip("mc_qiuyuan_jineng"));
  popup->name = "playerSkill" + side;
  // Both sides keep 142 from their edge: at a visible width of 1000 the right one is at 858.
  popup->place(left ? 142 : screen().visibleWidth() - 142, screen().visibleHeight() / 2);
  PhotoUtil::getPlayerHalfBodyPhoto(player, popup->child<Container>("spr_player_photo_half_body_with_frame"), true,
                                    isOwn);
  auto words = popup->child<Container>("spr_skill_gg_wenzi_qiuyuan");
  words->child<TextField>("playerName")->text = player->name;
  auto text = words->child<TextField>("skillDes");
  text->text = description;
  text->grow = TextField::Grow::down;
  popup->loop = popup->touchable = false;
  popup->completeFunction = [played = popup.get()] { played->dispose(); };
}
}  // namespace

void playPlayerSkill(Pitch& pitch, int object, int skillId, const MatchPlayersInfo* players, bool isOwn) {
  // The offside ids are dealt with before the lookup, so they need no entry in the skill table and
  // work while the players are hidden.
  if (skillId == offsideSkill) return pitch.offsideLine.addLine(*pitch.player(object).node);
  if (skillId == -offsideSkill) return pitch.offsideLine.removeLine();
  auto skill = PlayerStatic::getPlayerSkillById(std::abs(skillId));
  if (!skill || the<Dynamic>().matchMode == Const::MATCH_GreatShots_On_Over) return;
  // This precedes the test for hidden players, so a mark can't outlast its skill because its end
  // came while they were hidden.
  if (skillId < 0) return pitch.tag(object).removeSkillState();
  if (!pitch.shown()) return;
  pitch.tag(object).addSkillState(skill->type);
  const MatchPlayerInfo* info = players ? &players->players[object - 1] : nullptr;
  // Without match data the stranger stands in for the player.
  auto player = PlayerStatic::getPlayerById(info ? info->XmlPlayerId : PlayerStatic::stranger);
  if (player && !isOwn) player = PlayerStatic::asOthersHaveHim(*player);
  // The level comes last, so that it applies to the form chosen above.
  if (player && info) player = player->atLevel(info->PlayerLevel);
  showPopup(isHome(object), player, isOwn, DescriptionInfoCache::getDescriptionStringById(skill->courtDescription));
}

void removePlayerSkillPopups() {
  removePopup("playerSkillL");
  removePopup("playerSkillR");
}
}  // namespace match
