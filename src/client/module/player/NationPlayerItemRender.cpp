/*
 * Fills a player's card in a list from a PlayerVO. The constructor makes the card's sprite the
 * skin of a button and takes the row's size from the inner "btn" part. setData() then writes texts
 * and textures into that same sprite and leaves the stars and the experience bar to two helpers.
 */
#include "module/player/NationPlayerItemRender.h"

#include "model/PlayerStatic.h"
#include "quick/PhotoUtil.h"
#include "quick/padlock.h"

namespace {
constexpr double barWidth = 222;

// Stars up to the player's maximum are visible and those he has reached are bright: with level 2
// of 4, four show, two of them bright, and the fifth is hidden.
void showStars(const PlayerVO& player, const Container& card) {
  auto group = card.child<Container>("starGroup");
  for (int n = 1; n <= 5; n++) {
    auto star = group->child<Container>("star" + std::to_string(n));
    star->visible = n <= player.maxStarLevel();
    star->child<Node>("bright")->visible = n <= player.starLevel;
  }
  // The x of the second star serves as the spacing. On a card 200 wide with a spacing of 30 and
  // four stars, the group starts at (200 - 120) / 2 = 40.
  group->x = (card.width() - group->child<Node>("star2")->x * player.maxStarLevel()) / 2;
}

void showExperience(const PlayerVO& player, const Container& card) {
  auto experience = PlayerStatic::levelProgress(player);
  // barWidth is the width of a full bar, so a ratio of 0.5 gives 111.
  card.child<Node>("experienceBar")->setWidth(barWidth * experience.ratio);
  card.child<TextField>("experienceTf")->text = std::to_string(experience.now) + "/" + std::to_string(experience.whole);
}
}  // namespace

NationPlayerItemRender::NationPlayerItemRender(Ref<LayoutPack> pack)
    : pack_(std::move(pack)),
      content_(pack_->createSprite("spr_nation_player_item_render_2")),
      button_(add(make<Button>(content_))) {
  auto card = content_->child<Node>("btn");  // what glows around it takes no room
  setWidth(card->width());
  setHeight(card->height());
  content_->child<TextField>("playerName")->shrink = true;
}

void NationPlayerItemRender::setData(const Value& item) {
  ListRow::setData(item);
  auto player = item.record<PlayerVO>();
  // Without a player the row keeps the look it had.
  if (!player) return;
  std::string quality = std::to_string(player->quality);
  for (auto [name, text] : {std::pair{"playerName", player->name},
                            {"levelTf", std::to_string(player->playerLevel)},
                            {"positionTf", player->getPlayerTypeStr()},
                            {"fightingStrengthTf", "战力：" + std::to_string(player->getFightingStrength())}})
    content_->child<TextField>(name)->text = text;
  content_->child<Image>("headBg")->texture = pack_->createImage("img_xintouxiang_" + quality)->texture;
  content_->child<Image>("qualityImg")->texture = pack_->createImage("img_dangci_" + quality)->texture;
  PhotoUtil::SetPlayerSmallImage(*player, content_->child<Image>("headImg"));
  Quick::setPadlock(*button_, player->lockedOrNot);
  showStars(*player, *content_->child<Container>("btn"));
  showExperience(*player, *content_);
  // A row can be given another player later, so the clip has to be stopped as well as started.
  auto light = content_->child<Clip>("mcflashlight");
  if (player->isFlashCard)
    light->play();
  else
    light->stopAtFrame(0);
}
