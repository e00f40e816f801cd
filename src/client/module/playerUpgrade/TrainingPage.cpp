/*
 * Fills the training tab, counts the trainings down and turns the buttons into requests. update
 * writes levels and prices and ends in onClock, which the clock registered in the constructor also
 * calls; onClock drops finished trainings from the proxy's map and then shows the state of the
 * chosen player. A button goes through onTriggered to a method that asks, in some cases after
 * checking gold or a limit, and the request goes out once that is agreed. The numbers are read
 * from the proxy, so update has to run after they change.
 */
#include "module/playerUpgrade/TrainingPage.h"

#include "base/Number.h"
#include "model/Bag.h"
#include "model/Cmd.h"
#include "model/Manager.h"
#include "model/TeamStatic.h"
#include "model/table/DiamondUpInfo.h"
#include "quick/attributes.h"
#include "quick/prompts.h"
#include "utils/Defined.h"
#include "utils/WorldFrame.h"
#include "utils/format.h"

TrainingPage::TrainingPage(Ref<Container> page, PlayerUpgradeProxy& proxy, Ref<LayoutPack> pack)
    : UpgradePage(std::move(page), proxy, std::move(pack)) {
  page_->child<Node>("btnQuickTrain")->visible = false;  // until it is known who trains
  page_->on(Event::triggered, scope_, [this](Event& event) { onTriggered(event.target->name); });
  the<WorldFrame>().addClock("trainTime", scope_, [this](double serverTime) { onClock(serverTime); });
}

void TrainingPage::update() {
  int experience = TeamStatic::trainingExperience(groundLevel());
  write(*page_, {{"groundLevelTf", "场地等级：" + std::to_string(groundLevel())},
                 {"expPerHourTf", "提供经验/次:" + std::to_string(experience)}});
  // The price is that of the next training, hence the 1: after two diamond trainings the third
  // one's price is shown.
  int diamonds = TeamStatic::trainingDiamonds(groundLevel(), proxy_.diamondTrainTimes + 1);
  for (auto [button, text] :
       {std::pair{"goldTrainBtn", StringUtil::tenThousandText(TeamStatic::trainingGold(groundLevel())) + "金币/次"},
        {"diamondTrainBtn", std::to_string(diamonds) + "钻立得经验"},
        {"expCardBtn", "拥有" + std::to_string(the<Bag>().count(ExpCardDialog::cards())) + "张"}})
    page_->child<Button>(button)->setText(text);
  if (proxy_.curPlayer) Quick::showAttributes(*proxy_.curPlayer, *page_);
  // The countdown and the visible nodes depend on the chosen player, so they are set now and not
  // at the next tick.
  onClock(the<Defined>().serverTime);
}

void TrainingPage::onClock(double serverTime) {
  auto& training = proxy_.trainingPlayerMap;
  // An end time equal to the server time already counts as over. However many trainings end
  // together, trainingOver is called once, after they have all left the map.
  if (std::erase_if(training, [&](const auto& entry) { return entry.second->endTime <= serverTime; })) trainingOver();
  write(*page_, {{"trainPositionTf", "特训位置：" + std::to_string(training.size()) + "/" +
                                         std::to_string(proxy_.trainingGroundVO->positionNum)}});
  // The search comes after the erasing, so a player whose time has just run out counts as not
  // training, and the iterator stays valid for the lines below.
  auto own = proxy_.curPlayer ? training.find(proxy_.curPlayer->id) : training.end();
  bool trains = own != training.end();
  if (onTick) onTick(trains);
  auto timer = page_->child<Container>("timerSpr");
  // The button that ends a training early is shown just while the chosen player trains, so endNow
  // has a player to work with.
  timer->visible = page_->child<Node>("btnQuickTrain")->visible = trains;
  page_->child<Node>("tipTf")->visible = !trains;
  // Times are in milliseconds and the text wants seconds: with 90000 left it is made from 90.
  // Without a training it is made from 0.
  std::string left =
      TimeUtil::convertStringToDate(trains ? number::wrapToInt((own->second->endTime - serverTime) / 1000) : 0);
  write(*timer, {{"trainTimerTf", left}});
  // The latest dialog shows the same countdown if it has a field for it, as both are written from
  // one string.
  if (auto text = dialog_ ? dialog_->findChild<TextField>("timerTf") : nullptr) text->text = left;
}

void TrainingPage::onTriggered(const std::string& button) {
  if (button == "groundUpgradeBtn") return upgradeGround();
  if (button == "addTrainPositionBtn") return addPosition();
  if (button == "btnQuickTrain") return endNow();
  // Other names stop here, so the two checks below concern just the three ways to train. The
  // ground and its positions can be extended without a chosen player.
  if (button != "goldTrainBtn" && button != "diamondTrainBtn" && button != "expCardBtn") return;
  if (!proxy_.curPlayer) return Quick::openPrompt("请选择球员");
  if (proxy_.curPlayer->playerLevel >= proxy_.curPlayer->maxLevel) return Quick::openPrompt("已达到满级");
  if (button == "goldTrainBtn") return trainForGold();
  if (button == "diamondTrainBtn") return trainForDiamonds();
  trainWithCards();
}

void TrainingPage::upgradeGround() {
  int level = groundLevel(), price = TeamStatic::getGrassLevelUpInfoByLevel(level)->money;
  int missing = TeamStatic::getGrassLevelUpInfoByLevel(level + 1)->grade - Quick::roleVO()->roleLevel;
  if (level >= TeamStatic::getGrassMaxLevel()) return Quick::openPrompt("已经满级");
  if (price > Quick::roleVO()->gold()) return Quick::openPrompt("金币不够" + std::to_string(price) + "了");
  // The next ground level asks for a coach level: if it needs 30 and the manager has 27, missing
  // is 3 and the prompt names those 3 levels. Zero or less means the level suffices.
  if (missing > 0) return Quick::openPrompt("主教练再提升" + std::to_string(missing) + "级即可继续提升球场等级");
  ask("spr_alert_ui_ground_upgrade",
      {{"priceTf", "是否花费" + std::to_string(price) + "金币升级场地？"},
       {"groundCurLevelTf", std::to_string(level) + "级"},
       {"groundNextLevelTf", std::to_string(level + 1) + "级"}},
      [this] { proxy_.request(Cmd::UPGRADE_TRAINGING_GROUND); });
}

void TrainingPage::addPosition() {
  int positions = proxy_.trainingGroundVO->positionNum;
  // The table is asked for the position to be added: with 3 positions it is the price of the
  // fourth. A price of 0 marks the end of the extensions and is not a free one.
  int price = TeamStatic::getTrainPositionNumPriceByNum(positions + 1);
  if (price == 0) return Quick::openPrompt("位置爆了，不能再拓展");
  ask(
      "spr_alert_ui_train_posistion",
      {{"curNumTf", std::to_string(positions) + "个"},
       {"priceTf", "是否花费" + std::to_string(price) + "钻石，增加1个特训位置？"}},
      [this] { proxy_.request(Cmd::ADD_TRAINING_GROUND_POSITION); }, true);
}

void TrainingPage::trainForGold() {
  int price = TeamStatic::trainingGold(groundLevel());
  if (price > Quick::roleVO()->gold()) return Quick::openPrompt("金币不够了");
  int minutes = TeamStatic::getExperienceUpInfoByGroundLevel(groundLevel())->time;
  // The player's id is read when the answer comes and not when the question is put, so curPlayer
  // must still be set by then.
  ask("spr_alert_ui_gold_train",
      {{"priceTf", "支付场地费用" + std::to_string(price) + "金币"},
       {"expTf", "即可对球员进行" + std::to_string(minutes) + "分钟特训"}},
      [this] { proxy_.request(Cmd::PLAYER_GOLD_TRAINER, proxy_.curPlayer->id); });
}

void TrainingPage::trainForDiamonds() {
  int times = proxy_.diamondTrainTimes;
  // times counts the trainings already used, so with a limit of 5 the fifth is still offered at
  // times 4, and times 5 is refused.
  if (times >= DiamondUpInfoManager::getMaxUseTimes()) return Quick::openPrompt("今天的次数已用完");
  ask(
      "spr_alert_ui_diamond_train",
      {{"priceTf", "消费" + std::to_string(TeamStatic::trainingDiamonds(groundLevel(), times + 1)) + "钻石"},
       {"expTf", "球员立即获得" + std::to_string(TeamStatic::trainingExperience(groundLevel())) + "经验"}},
      [this] { proxy_.sendData(Cmd::PLAYER_DIAMOND_TRAINER, proxy_.curPlayer->id); }, true);
}

void TrainingPage::trainWithCards() {
  auto dialog = ask("spr_alert_ui_expcard", {}, [this] {
    // With no cards chosen nothing is sent and only the prompt appears.
    if (!cards_->number()) return Quick::openPrompt("数量为 0 不起作用");
    proxy_.request(Cmd::PLAYER_CARD_TRAINER, Value::list({proxy_.curPlayer->id, cards_->card(), cards_->number()}));
  });
  cards_ = std::make_unique<ExpCardDialog>(dialog, *proxy_.curPlayer);
}

void TrainingPage::endNow() {
  int price = TeamStatic::getExperienceUpInfoByGroundLevel(groundLevel())->endDiamond;
  ask(
      "spr_alert_ui_cool", {{"priceTf", "是否花费" + std::to_string(price) + "钻石立即结束特训？"}},
      [this] { proxy_.request(Cmd::PLAYER_FAST_END_TRAINER, proxy_.curPlayer->id); }, true);
  // A dialog that has just opened would otherwise show no time left until the next tick.
  onClock(the<Defined>().serverTime);
}
