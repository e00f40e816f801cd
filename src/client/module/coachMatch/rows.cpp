/*
 * Fills the list rows of the coach match screens: the league map, the opponent buttons, the drops,
 * the cup rewards and the sweep results. Each setData() first hands the item to ListRow. Rows that
 * need a record then unpack it and leave early when the item holds none, so they must cope with an
 * empty item. Texts and pictures are set on children found by name in the layout, which ties this
 * code to the names used there.
 */
#include "module/coachMatch/rows.h"

#include "model/table/CommonTranscriptDropVO.h"
#include "model/wire/LeagueVO.h"
#include "module/coachMatch/CoachMatchProxy.h"
#include "module/coachMatch/SweepPanel.h"
#include "module/coachMatch/leagues.h"
#include "quick/PhotoUtil.h"
#include "quick/icons.h"
#include "quick/pictures.h"

namespace {
Point cityOf(const CoachMatchVO& opponent) {
  // Takes the first two numbers as x and y, so a team's table row must exist and hold at least
  // two.
  const Numbers& position = infoOf(opponent).position;
  return {static_cast<double>(position[0]), static_cast<double>(position[1])};
}
}  // namespace

void CoachMatchItemRenderer::setData(const Value& item) {
  constexpr double stepLength = 14;
  ListRow::setData(item);
  // The page is built anew on each call, so the old one has to go first, or maps would pile up.
  removeAll(true);
  auto page = add(pack_->createSprite("spr_coachMatchItemRender"));
  auto league = item.record<LeagueVO>();
  if (!league) return;
  if (const LeagueLook* look = lookOfLeague(league->type))
    Quick::showPicture(page->child<Image>("map"), {"CoachMap", std::string(look->map)});
  const auto& teams = league->coachMatchVOs;
  for (size_t i = 1; i < teams.size(); i++) {
    Point from = cityOf(*teams[i - 1]), way = cityOf(*teams[i]) - from;
    // A way of 70 gives 5 steps, and the loop puts marks at 1/5 to 4/5 of it, leaving both cities
    // free. Below 28 there is no mark at all. Each mark looks open or locked like the city it
    // leads to.
    int steps = static_cast<int>(std::hypot(way.x, way.y) / stepLength);
    for (int step = 1; step < steps; step++)
      addImage("img_road_step", from + way * (1.0 * step / steps), teams[i]->lock);
  }
  for (const auto& team : teams) addImage("img_chengshi_dian2", cityOf(*team), team->lock);
}

void CoachMatchItemRenderer::addImage(const std::string& name, Point centre, bool isOpen) {
  // Despite its name, a true `lock` means that the team is open; it arrives here as isOpen.
  auto image = add(pack_->createImage(isOpen ? name : name + "_locked"));
  // Bounds may not begin at the image's own origin, so that offset is taken off too. With an
  // offset of 0 and a width of 20, a centre at 100 puts x at 90.
  Rect room = image->boundsInParent();
  image->place(centre.x - room.x - room.width / 2, centre.y - room.y - room.height / 2);
}

CoachMatchBtnItemRenderer::CoachMatchBtnItemRenderer(Ref<LayoutPack> pack)
    : pack_(std::move(pack)), button_(add(pack_->createButton("btn_item"))) {
  button_->name = "CoachMatchBtnItemRender";
}

void CoachMatchBtnItemRenderer::setData(const Value& item) {
  ListRow::setData(item);
  auto opponent = item.record<CoachMatchVO>();
  if (!opponent) return;
  const PveTeamInfo& info = infoOf(*opponent);
  const Container& skin = *button_->skinSprite();
  skin.child<TextField>("teamNameTF")->text = info.name;
  skin.child<TextField>("texChallenge")->text =
      std::to_string(opponent->todayMatchCount) + "/" + std::to_string(info.battleTimes);
  Quick::replaceNationFlag(skin.child<Image>("flagImg"), info.emblem);
  // A starValue of 2 shows stars 1 and 2 and hides the higher ones.
  for (int star = 1; star <= CoachMatchProxy::fullStars; star++)
    skin.child<Node>("starLarge" + std::to_string(star))->visible = opponent->starValue >= star;
  button_->filter = opponent->lock ? nullptr : Filter::gray();
  button_->data = item;
}

void CoachMatchBtnItemRenderer::setSelected(bool selected) {
  ListRow::setSelected(selected);
  button_->skinSprite()->child<Image>("ground")->texture =
      pack_->createImage(selected ? "img_qiudui_anniu1" : "img_qiudui_anniu2")->texture;
}

void CoachMatchRewardDropRender::setData(const Value& item) {
  ListRow::setData(item);
  if (auto drop = item.record<CommonTranscriptDropVO>()) Quick::replaceIcon(*icon_->skinSprite(), drop->goodsId);
}

void CoachMatchCupRewardRender::setData(const Value& reward) {
  ListRow::setData(reward);
  // The reward lists its type before its id, but replaceIcon() is given the id first.
  Quick::replaceIcon(*ui_->child<Button>("btnItem")->skinSprite(), reward[1].toInt(), reward[0].toInt());
  ui_->child<TextField>("texNum")->text = "X" + reward[2].toText();
}

void CoachMatchRewardItemRenderer::setData(const Value& item) {
  ListRow::setData(item);
  auto match = item.record<PveSweepVO>();
  if (!match) return;
  // The sign decides the word: 3:1 leads by 2 and is a win, 1:1 leads by 0 and is a draw.
  int lead = match->hostGoals - match->guestGoals;
  ui_->child<TextField>("bifenTF")->text = std::to_string(match->hostGoals) + ":" + std::to_string(match->guestGoals);
  ui_->child<TextField>("winTF")->text = lead > 0 ? "胜" : lead < 0 ? "负" : "平";
  ui_->child<TextField>("matchIndexTF")->text = "(第" + std::to_string(match->num) + "场)";
  ui_->child<TextField>("rewardTF")->text = rewardSummary({&match, 1});
}
