/*
 * Paints a player's card, his attributes with their bonuses, and the buttons that fit his state.
 * `fill` may run again after each change, as it sets photos, texts and buttons from the current
 * record. Whether the front or the back is up is kept in the visibility of the two faces, which
 * `turn` swaps.
 */
#include "module/playerDetail/PlayerPage.h"

#include "display/Tweens.h"
#include "model/PlayerStatic.h"
#include "model/Squad.h"
#include "model/UnlockCondition.h"
#include "quick/PhotoUtil.h"
#include "quick/attributes.h"

PlayerPage::PlayerPage(Ref<PlayerVO> player, Ref<Container> page, bool isOnlyDetail)
    : isOnlyDetail_(isOnlyDetail),
      player_(std::move(player)),
      page_(std::move(page)),
      front_(page_->child<Button>("photoBtn")),
      back_(page_->child<Button>("backside")) {
  for (const auto& face : {front_, back_}) {  // turned around their middle
    // Position and pivot both move by half the width, so the face stays where it was but shrinks
    // towards its middle.
    face->x += face->width() / 2;
    face->pivotX = face->bounds().width / 2;
  }
  back_->visible = false;
}

void PlayerPage::fill(bool mayRest) {
  PhotoUtil::getPlayerHalfBodyPhoto(player_, front_->skinSprite());
  PhotoUtil::getPlayerHalfBodyPhoto(player_, back_->skinSprite(), false);
  const PlayerVO& player = *player_;
  // Locked is tested first and so wins over being in the formation.
  for (auto [name, text] :
       {std::pair<const char*, std::string>{"warStateTf", player.lockedOrNot     ? "锁定"
                                                          : player.isInFormation ? "已上阵"
                                                                                 : "未上阵"},
        {"levelTf", "LV" + std::to_string(player.playerLevel) + "/" + std::to_string(player.maxLevel)},
        {"playerTypeTf", player.getPlayerTypeStr()},
        {"bestPositionTf", player.getConcretePositionStr(false)},
        {"maxFightStrengthTf", std::to_string(player.getMaxFightingStrength())}})
    page_->child<TextField>(name)->text = text;
  fillAttributes();
  fillButtons(mayRest);
}

void PlayerPage::fillAttributes() {
  auto details = page_->child<Container>("proDetailSpr");
  Quick::showAttributes(*player_, *details);
  const auto& buffs = the<Squad>().buffs;
  auto buff = buffs.find(player_->id);
  // Without a bonus record the "Plus" texts keep what they had.
  if (buff == buffs.end()) return;
  auto showBuff = [&](const std::string& name, int value) {
    details->child<TextField>(name + "Plus")->text = "+" + std::to_string(value);
  };
  // Speed lies outside the numbered attributes from shooting to aerial, so it is shown separately;
  // a value of 3 puts "+3" into `speedPlus`.
  showBuff("speed", buff->second->speed);
  for (int number = PlayerVO::SHOOT; number <= PlayerVO::AERIAL; number++)
    showBuff(PlayerStatic::num2PlayerPropertyName(number), buff->second->attribute(number));
}

void PlayerPage::fillButtons(bool mayRest) {
  bool locked = player_->lockedOrNot, mine = !locked && !isOnlyDetail_;
  auto unlock = page_->child<Button>("unlockOrUpgradeBtn"), captain = page_->child<Button>("setLeaderBtn"),
       reserve = page_->child<Button>("reserveBtn");
  auto costs = [this](auto kind) {
    const int* value = player_->unlock.find(kind);
    // Zero means no cost, as in `PlayerDetailView::unlock`.
    return value && *value;
  };
  unlock->visible = locked;
  // The text on how to get him appears only when neither gold nor an item will do.
  page_->child<Node>("getCondition")->visible =
      locked && !costs(UnlockCondition::GOLD) && !costs(UnlockCondition::ITEM);
  unlock->setEnabled(!isOnlyDetail_);
  captain->visible = !locked;
  captain->setEnabled(mine);
  page_->child<Button>("fireBtn")->setEnabled(mine);
  // Depends on `mayRest` and not on `isOnlyDetail_`, so the caller decides about the reserve.
  reserve->setEnabled(!locked && mayRest);
  reserve->setText(player_->isInStorage ? "提升主力" : "退居预备队");
}

void PlayerPage::turn() {
  constexpr double seconds = 0.1;
  bool toBack = front_->visible;
  Ref<Button> from = toBack ? front_ : back_, to = toBack ? back_ : front_;
  // Taken from `scaleY`, which the turn never touches; `scaleX` is animated and ends at 0 on the
  // hidden face.
  double size = from->scaleY;
  // The faces swap at zero width, where the change can't be seen, and the second half widens the
  // new one. Both halves take 0.2 seconds.
  tween(from->scope(), *from, seconds).to(&Node::scaleX, 0).onEnd([from, to, size] {
    from->visible = false;
    to->visible = true;
    to->scaleX = 0;
    tween(to->scope(), *to, seconds).to(&Node::scaleX, size);
  });
  page_->child<Button>("detailBtn")->setText(toBack ? "相片" : "球员详情");
}

// Also used for the dialog when he can be had for neither gold nor an item.
std::string PlayerPage::condition() const { return page_->child<TextField>("getCondition")->text; }
