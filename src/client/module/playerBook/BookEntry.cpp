/*
 * Puts one player of a book page on the stage: a 3D figure at the stand of his slot and a card
 * above him. The card is filled and placed at once but stays invisible until the figure has
 * appeared, and a tap on the figure opens the player's details.
 */
#include "module/playerBook/BookEntry.h"

#include "runtime/Module.h"

namespace {
const ShownPlayer::Stand stands[BookEntry::perPage] = {
    {{-14, -16, -354}, {-0.42, 0, 0.9}}, {{8, -16, -355}, {-0.16, 0, 0.98}}, {{29, -16, -356}, {0.27, 0, 0.96}}};
constexpr float chinHeight = 26;  // above his feet; all cards hang from the first player's
}  // namespace

// The slot must be below perPage, as it indexes the stands without a check. It counts from 0 but
// the names from 1, so slot 0 gives "card1" and "player1".
BookEntry::BookEntry(Ref<Showroom> window, Container& ui, const LayoutPack& pack, const Ref<PlayerVO>& player,
                     size_t slot)
    : model_(std::move(window), ui, *player, stands[slot]),
      card_(ui.add(pack.createSprite("spr_nation_player_item_render_2"), 0)) {
  fillCard(pack, *player);
  card_->name = "card" + std::to_string(slot + 1);
  // Each card takes its x from its own stand but its y from the first, since the stands differ in
  // depth and the cards would otherwise hang at uneven heights.
  card_->place(Showroom::onStage(stands[slot].place).x,
               Showroom::onStage(stands[0].place + glm::vec3(0, chinHeight, 0)).y);
  card_->touchable = card_->visible = false;
  model_.area->name = "player" + std::to_string(slot + 1);
  model_.area->onTap = [player] { Module::OpenModule("PlayerDetailModule", {{"detailPlayer", player}}); };
  // The callback holds `this`, so the entry must stay at its address until the figure has
  // appeared.
  model_.appear([this] { card_->visible = true; });
}

void BookEntry::fillCard(const LayoutPack& pack, const PlayerVO& player) {
  // lockedOrNot is 0 for a player the manager has; text, colour and padlock all follow from it.
  bool owned = !player.lockedOrNot;
  for (auto [name, text] : {std::pair{"playerName", player.name},
                            {"positionTf", player.getPlayerTypeStr()},
                            {"maxFightStrengthTf", std::to_string(player.getMaxFightingStrength())},
                            {"haveStateTf", owned ? "已拥有" : "未拥有"}})
    card_->child<TextField>(name)->text = text;
  card_->child<TextField>("playerName")->shrink = true;
  card_->child<TextField>("haveStateTf")->format.color = owned ? 0x00FF00 : 0xFFFFFF;
  card_->child<Image>("qualityImg")->texture =
      pack.createImage("img_qiuyuan_dengji_" + std::to_string(player.quality))->texture;
  card_->child<Node>("imgLock")->visible = !owned;
}
