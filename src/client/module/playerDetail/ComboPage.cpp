/*
 * Fills two panels, one for each of the player's two combination slots, with name, description and
 * member faces. Everything is set anew on each `fill`, so it can be repeated when the records
 * change.
 */
#include "module/playerDetail/ComboPage.h"

#include "model/PlayerStatic.h"
#include "model/table/ComboVO.h"
#include "quick/PhotoUtil.h"

ComboPage::ComboPage(Ref<PlayerVO> player, Ref<Container> page) : player_(std::move(player)), page_(std::move(page)) {
  auto samples = page_->child<Container>("comboDetailSpr1")->child<Container>("comboPlayerList");
  // The distance between two sample faces has to be read here, because `fill` removes the samples.
  memberWidth_ = samples->child<Node>("player2")->x - samples->child<Node>("player1")->x;
}

void ComboPage::fill() {
  for (int i : {0, 1}) {
    auto panel = page_->child<Container>("comboDetailSpr" + std::to_string(i + 1));
    auto combo = ComboStatic::getComboVOById(player_->combo[i]);
    // An empty slot shows the hint instead.
    panel->child<Node>("tipTf")->visible = panel->child<Node>("emptySpr")->visible = !combo;
    panel->child<TextField>("nameTf")->text = combo ? combo->name : "";
    auto description = panel->child<LayoutTextField>("comboTf");
    description->text = combo ? combo->getDescriptionStr() : "";
    description->isAutoMove(true);
    auto faces = panel->child<Container>("comboPlayerList");
    faces->removeAll(true);
    for (size_t j = 0; combo && j < combo->players.values.size(); j++) {
      auto member = PlayerStatic::getPlayerById(combo->players[j]);
      if (!member) continue;
      auto face = faces->add(PhotoUtil::GetPlayerSmallPhoto(member));
      // Placed by index, so an unknown member leaves a gap: at a distance of 60 the third face
      // stands at 120 regardless.
      face->x = j * memberWidth_;
      if (member->lockedOrNot) face->filter = Filter::gray();
    }
  }
}
