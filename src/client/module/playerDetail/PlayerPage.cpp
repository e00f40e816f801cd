#include "module/playerDetail/PlayerPage.h"

#include "Tweens.h"
#include "model/Squad.h"
#include "quick/PhotoUtil.h"

PlayerPage::PlayerPage(Ref<PlayerVO> player, Ref<LayoutSprite> page)
    : player_(std::move(player)),
      page_(std::move(page)),
      front_(page_->child<Button>("photoBtn")),
      back_(page_->child<Button>("backside")) {
  for (const auto& face : {front_, back_}) {  // turned around their middle
    face->x += face->width() / 2;
    face->pivotX = face->bounds().width / 2;
  }
  back_->visible = false;
}

void PlayerPage::fill(bool mayRest) {
  PhotoUtil::getPlayerHalfBodyPhoto(player_, front_->skinSprite());
  PhotoUtil::getPlayerHalfBodyPhoto(player_, back_->skinSprite(), false);
  const PlayerVO& player = *player_;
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
  auto details = page_->child<LayoutSprite>("proDetailSpr");
  auto show = [&](const std::string& name, const std::string& text) { details->child<TextField>(name)->text = text; };
  for (auto [name, value] : {std::pair{"weight", player_->weight},
                             {"tall", player_->height},
                             {"speed", player_->speed},
                             {"constitution", player_->constitution}})
    show(name, std::to_string(value));

  const auto& buffs = the<Squad>().buffs;
  auto buff = buffs.find(player_->id);
  auto showBuff = [&](const std::string& name, int value) { show(name + "Plus", "+" + std::to_string(value)); };
  if (buff != buffs.end()) showBuff("speed", buff->second->speed);
  for (auto [name, number] : {std::pair{"shoot", PlayerVO::SHOOT},
                              {"heading", PlayerVO::HEADING},
                              {"dribbling", PlayerVO::DRIBBLING},
                              {"pass", PlayerVO::PASS},
                              {"intercept", PlayerVO::INTERCEPT},
                              {"steals", PlayerVO::STEALS},
                              {"save", PlayerVO::SAVE},
                              {"aerial", PlayerVO::AERIAL}}) {
    int now = player_->getCur(number), most = player_->getMax(number);
    show(name, std::to_string(now) + "/" + std::to_string(most));
    if (buff != buffs.end()) showBuff(name, buff->second->attribute(number));
    auto bar = details->child<LayoutSprite>(std::string(name) + "Bar");
    bar->child<Node>("curLevel")->setWidth(bar->at(0)->width() * std::clamp(double(now) / std::max(1, most), 0.0, 1.0));
  }
}

void PlayerPage::fillButtons(bool mayRest) {
  bool locked = player_->lockedOrNot, mine = !locked && !player_->isOnlyDetail;
  auto unlock = page_->child<Button>("unlockOrUpgradeBtn"), captain = page_->child<Button>("setLeaderBtn"),
       reserve = page_->child<Button>("reserveBtn");
  unlock->visible = page_->child<Node>("getCondition")->visible = locked;
  unlock->setEnabled(!player_->isOnlyDetail);
  captain->visible = !locked;
  captain->setEnabled(mine);
  page_->child<Button>("fireBtn")->setEnabled(mine);
  reserve->setEnabled(!locked && mayRest);
  reserve->setText(player_->isInStorage ? "提升主力" : "退居预备队");
}

void PlayerPage::turn() {
  constexpr double seconds = 0.1;
  bool toBack = front_->visible;
  Ref<Button> from = toBack ? front_ : back_, to = toBack ? back_ : front_;
  double size = from->scaleY;
  tween(from->scope(), *from, seconds).to(&Node::scaleX, 0).onEnd([from, to, size] {
    from->visible = false;
    to->visible = true;
    to->scaleX = 0;
    tween(to->scope(), *to, seconds).to(&Node::scaleX, size);
  });
  page_->child<Button>("detailBtn")->setText(toBack ? "相片" : "球员详情");
}

std::string PlayerPage::condition() const { return page_->child<TextField>("getCondition")->text; }
