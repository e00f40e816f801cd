/*
 * Shows one achievement as a list row and marks whether the team has reached it, which it looks up
 * in Squad by id at each setData(). Redrawing the row is therefore enough to bring its state up to
 * date.
 */
#include "module/player/PlayerAchieveItemRender.h"

#include "model/PlayerStatic.h"
#include "model/Squad.h"
#include "model/table/TeamAchievementInfo.h"

PlayerAchieveItemRender::PlayerAchieveItemRender(const Ref<LayoutPack>& pack)
    : content_(add(pack->createSprite("spr_combo_jiaolian_item_render"))) {}

void PlayerAchieveItemRender::setData(const Value& item) {
  ListRow::setData(item);
  auto achievement = item.record<TeamAchievementInfo>();
  if (!achievement) return;
  bool reached = the<Squad>().achievements.contains(achievement->id);
  // Achievements not yet reached are dimmed to 0.6.
  content_->alpha = reached ? 1 : 0.6;
  for (auto [name, text] :
       {std::pair{"nameTf", achievement->name},
        {"descriptionTf", achievement->description},
        {"effectTf", "全体上阵球员 " + PlayerStatic::getPlayerPropertyEffectDes(achievement->effects.text)},
        {"stateTf", std::string(reached ? "已达成" : "未达成")}})
    content_->child<TextField>(name)->text = text;
}
