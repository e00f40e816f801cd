/*
 * Fills the page on which the chosen player gains stars and skill levels, and starts those tries.
 * update() draws it from the proxy's curPlayer, the bag and the static tables. A tap reaches
 * onTriggered() by the button's name and goes on to the method for it; where cards, books or gold
 * are short, a message takes the place of the question. On consent the request goes through the
 * proxy, whose notification leads the view to update this page.
 */
#include "module/playerUpgrade/StarPage.h"

#include "model/Bag.h"
#include "model/Cmd.h"
#include "model/ItemInfoCache.h"
#include "model/Manager.h"
#include "model/PlayerStatic.h"
#include "model/table/PlayerStarLevelUpInfo.h"
#include "model/table/PlayerStarLevelUpProbabilityInfo.h"
#include "quick/Alert.h"
#include "quick/PhotoUtil.h"
#include "quick/ShowAlertMessage.h"
#include "quick/icons.h"
#include "quick/prompts.h"

namespace {
constexpr int smallStars = 9, skillSlots = 5, skillBook = 55000;

Ref<PlayerStarLevelUpInfo> stepOf(const PlayerVO& player, int starLevel, int stars) {
  return PlayerStarLevelUpInfoStatic::getPlayerStarUpInfoByPlayerTypeStarLevelStarNum(player.playerType, starLevel,
                                                                                      stars);
}
// The row under the stars he has now gives cost and chance of his next try.
Ref<PlayerStarLevelUpInfo> nextStep(const PlayerVO& player) { return stepOf(player, player.starLevel, player.stars); }

// The stars that a player has of the nine; a complete one shows those of his last level.
int litStars(const PlayerVO& player) { return player.starLevel == player.maxStarLevel() ? smallStars : player.stars; }

// What so many raises of the chance bring together; null when there can't be so many.
Ref<PlayerStarLevelUpProbabilityInfo> bonusOf(int number) {
  auto& all = rows<PlayerStarLevelUpProbabilityInfo>();
  // Raise n is row n - 1: 3 gives all[2], while 0 or more than there are rows gives null.
  return number >= 1 && number <= static_cast<int>(all.size()) ? all[number - 1] : nullptr;
}

std::vector<int> cardsFor(const PlayerVO& player) {
  auto row = PlayerStatic::getPlayerStarCardByQualityAndPosition(player.quality, player.position);
  // No row means an empty list, so callers check before front().
  return row ? row->cardId.values : std::vector<int>();
}
std::string cardName(const PlayerVO& player) {
  auto cards = cardsFor(player);
  auto item = cards.empty() ? nullptr : ItemInfoCache::getItemVOById(cards.front());
  return item ? item->name : "";
}
void tellShortage(const PlayerVO& player) {
  // Reads nextStep() without a check, so callers first turn away a player at his highest star
  // level.
  Alert::lackOfUpgradeStarCard("【" + cardName(player) + "】不足， 至少需要 " +
                               std::to_string(nextStep(player)->costNumber) + "张");
}

void showSkillIcon(const Container& bar, const PlayerSkillVO& skill, int quality) {
  PhotoUtil::LoadDynamicTexture(bar.child<Image>("skillIcon"), skill.icon);
  PhotoUtil::LoadDynamicTexture(bar.child<Image>("skillBg"), "img_qiuyuan_jinengdi0" + std::to_string(quality));
}
std::string levelText(int level) { return "LV" + std::to_string(level); }
}  // namespace

StarPage::StarPage(Ref<Container> page, PlayerUpgradeProxy& proxy, Ref<LayoutPack> pack)
    : UpgradePage(std::move(page), proxy, std::move(pack)) {
  // The view answers this tap; onTriggered() here has no branch for that name.
  Triggered::on(*page_->child<Node>("sprStarCardInfo"));
  page_->on(Event::triggered, scope_, [this](Event& event) { onTriggered(event.target->name); });
}

void StarPage::update() {
  if (!proxy_.curPlayer) return;
  const PlayerVO& player = *proxy_.curPlayer;
  showCards(player);
  showStars(player);
  showChance(player);
  showSkills(player);
}

void StarPage::showCards(const PlayerVO& player) {
  auto cards = cardsFor(player);
  auto box = page_->child<Container>("sprStarCardInfo");
  if (!cards.empty()) Quick::replaceIcon(*box, cards.front());
  // Counted over the whole list, though the icon shows its first card.
  write(*box, {{"starUpCardNumTf", "x" + std::to_string(the<Bag>().count(cards))}});
}

void StarPage::showStars(const PlayerVO& player) {
  auto large = page_->child<Container>("starLarge");
  large->child<Node>("bright")->visible = player.starLevel > 0;
  write(*page_, {{"largeStarNumTf", std::to_string(player.starLevel)}});

  // A complete player has no further level to show, so his last one stands: with a highest level
  // of 5, level 5 shows the rows of 4, and litStars() lights all nine.
  int level = std::min(player.starLevel, player.maxStarLevel() - 1);
  for (int i = 1; i <= smallStars; i++) {
    std::string number = std::to_string(i);
    auto [attribute, gain] = stepOf(player, level, i)->getAddProperty();
    write(*page_, {{"propTf" + number, attribute}, {"value" + number, "+" + std::to_string(gain)}});
    auto star = page_->child<Container>("star" + number);
    star->child<Node>("bright")->visible = i <= litStars(player);
  }
}

void StarPage::showChance(const PlayerVO& player) {
  // Nine stars mean that the next try is for a star level. Then the chance and the button to raise
  // it appear, and the button for many steps goes.
  bool uncertain = player.stars == smallStars && player.starLevel < player.maxStarLevel();
  auto bonus = bonusOf(player.addProCount);
  // The bonus row holds the total of the raises so far: 40 plus 15 gives 55%.
  int chance = nextStep(player)->successProbability + (bonus ? bonus->probability : 0);
  write(*page_, {{"upStarProbaTf", "成功率" + std::to_string(chance) + "%"}});
  auto improve = page_->child<Button>("improveProbaBtn");
  improve->visible = page_->child<Node>("upStarProbaTf")->visible = uncertain;
  // Needs room below 100 and a row for one more raise.
  improve->setEnabled(chance < 100 && bonusOf(player.addProCount + 1));
  page_->child<Node>("onekeyUpgradeStarBtn")->visible = !uncertain;
}

void StarPage::showSkills(const PlayerVO& player) {
  // Asked for with his highest star level, not his present one, so the slots can also show skills
  // still to come.
  auto skills = PlayerStatic::getPlayerSkillByPlayerConcretePositionAndStarLevel(player.getFirstPositionDigitCode(),
                                                                                 player.maxStarLevel());
  const auto& owned = player.playerSkillVOVec;
  for (size_t i = 0; i < skillSlots; i++) {
    auto button = page_->child<Button>("skill" + std::to_string(i + 1));
    button->visible = i < skills.size();
    if (!button->visible) continue;
    // Slots and owned skills are matched by position, so both lists must keep one order. With 5
    // skills and 3 owned, slots 4 and 5 show level 0, grey and untouchable.
    int level = i < owned.size() ? owned[i].skillLevel : 0;
    auto slot = button->skinSprite();
    auto bar = slot->child<Container>("skillBar");
    write(*slot, {{"nameTf", skills[i]->name}, {"levelTf", levelText(level)}});
    showSkillIcon(*bar, *skills[i], player.quality);
    button->touchable = i < owned.size();
    bar->filter = button->touchable ? nullptr : Filter::gray();
  }
}

void StarPage::onTriggered(const std::string& button) {
  if (!proxy_.curPlayer) return;
  const PlayerVO& player = *proxy_.curPlayer;
  if (button == "upgradeStarBtn") return addStar(player);
  if (button == "onekeyUpgradeStarBtn") return addStars(player);
  if (button == "improveProbaBtn") return improveChance(player);
  for (size_t i = 0; i < player.playerSkillVOVec.size(); i++)
    if (button == "skill" + std::to_string(i + 1)) return openSkill(player.playerSkillVOVec[i], player.quality);
}

void StarPage::addStar(const PlayerVO& player) {
  // Comes first, because the step read below is used without a check for null.
  if (player.starLevel >= player.maxStarLevel()) return Quick::openPrompt("已达到满星");
  auto step = nextStep(player);
  if (the<Bag>().count(cardsFor(player)) < step->costNumber) return tellShortage(player);
  if (Quick::roleVO()->gold() < step->costGold) return Alert::lackOfGold();
  ask("spr_alert_ui_star_upgrade",
      {{"priceTf", "是否消耗" + std::to_string(step->costNumber) + "张" + cardName(player) +
                       std::to_string(step->costGold) + "金币进行升星"}},
      [this] { proxy_.upgradeStar(Cmd::UPGRADE_PLAYER_STAR); });
}

void StarPage::addStars(const PlayerVO& player) {
  if (player.starLevel >= player.maxStarLevel()) return Quick::openPrompt("已达到满星");
  // The cards alone decide how many steps are taken together; their gold is then checked as one
  // sum.
  auto steps = PlayerStarLevelUpInfoStatic::affordable(player.playerType, player.starLevel, player.stars,
                                                       the<Bag>().count(cardsFor(player)));
  if (!steps.count) return tellShortage(player);
  if (Quick::roleVO()->gold() < steps.gold)
    return Quick::openPrompt("金币不足， 至少需要 " + std::to_string(steps.gold));
  // In spite of its name, the command below is for stars: its reply reaches the proxy's onStars().
  ask("spr_alert_ui_onekey_star_upgrade",
      {{"priceTf",
        "消耗" + std::to_string(steps.cards) + "张" + cardName(player) + std::to_string(steps.gold) + "金币"}},
      [this] { proxy_.upgradeStar(Cmd::FAST_UPGRADE_PLYAER_SKILL); });
}

void StarPage::improveChance(const PlayerVO& player) {
  auto bonus = bonusOf(player.addProCount + 1), before = bonusOf(player.addProCount);
  if (!bonus) return;
  // Rows hold totals, so the gain is a difference: 25 after 10 adds 15. With no raise yet nothing
  // is taken off.
  int gain = bonus->probability - (before ? before->probability : 0);
  ShowAlertMessage::onShow(
      "本次需要花费" + std::to_string(bonus->cost) + "钻石提高升星几率" + std::to_string(gain) + "%",
      {.ok = {scope_, [this, id = player.id] { proxy_.request(Cmd::ADD_UPDATESTAR_PROBOBILITY, id); }}});
}

void StarPage::openSkill(const PlayerSkillVO& skill, int quality) {
  bool complete = skill.skillLevel >= PlayerStatic::getSkillMaxLevelBySkillId(skill.id);
  // No action is passed, since the dialog has two buttons of its own, told apart below by name.
  auto dialog = ask("spr_alert_ui_skill_upgrade",
                    {{"skillLevelTf", levelText(skill.skillLevel) + (complete ? "(满)" : "")},
                     {"skillNameTf", skill.name},
                     {"skillDescTf", skill.getDescriptionStr()}},
                    {});
  showSkillIcon(*dialog->child<Container>("skillBar"), skill, quality);
  // The skill is copied, as the player's list may be replaced while the dialog is open. The dialog
  // is caught as a bare pointer, so that its own handler doesn't keep it alive.
  dialog->on(Event::triggered, dialog->scope(), [this, skill, dialog = dialog.get()](Event& event) {
    bool forGold = event.target->name == "goldUpgradeBtn";
    if (!forGold && event.target->name != "cardUpgradeBtn") return;
    dialog->dispose();
    if (forGold)
      upgradeForGold(skill);
    else
      upgradeForBooks(skill);
  });
}

void StarPage::upgradeForGold(const PlayerSkillVO& skill) {
  int level = skill.skillLevel;
  // Checked here too, because the dialog opens for a complete skill as well.
  if (level >= PlayerStatic::getSkillMaxLevelBySkillId(skill.id)) return Quick::openPrompt("已达到满级");
  // Takes the row of the present level, whereas upgradeForBooks() takes the next: from 3 to 4,
  // gold reads row 3 and books row 4.
  auto row = PlayerStatic::getSkillLevelInfoBySKillIdAndLevel(skill.id, level);
  // A missing row is replaced by a default one, so the fields below can be read.
  if (!row) row = make<SkillLevelInfo>();
  if (Quick::roleVO()->gold() < row->costGold) return Alert::lackOfGold();
  ask("spr_alert_ui_gold_upgrade",
      {{"skillNameTf", skill.name},
       {"curLevelTf", levelText(level)},
       {"nextLevelTf", levelText(level + 1)},
       {"successRatioTf", std::to_string(row->probability) + "%"},
       {"priceTf", "可消耗" + std::to_string(row->costGold) + "金币进行技能升级"},
       {"tipTf", row->missLevel.empty() ? "" : "提示：技能升级失败有概率降到" + row->missLevel + "级"}},
      [this, id = skill.id] { proxy_.upgradeSkill(Cmd::UPGRADE_PLAYER_SKILL_GOLD, id); });
}

void StarPage::upgradeForBooks(const PlayerSkillVO& skill) {
  // One count of the books serves both the check and the tip, so they agree.
  int level = skill.skillLevel, books = the<Bag>().count(skillBook);
  if (level >= PlayerStatic::getSkillMaxLevelBySkillId(skill.id)) return Quick::openPrompt("已达到满级");
  auto row = PlayerStatic::getSkillLevelInfoBySKillIdAndLevel(skill.id, level + 1);
  if (!row) row = make<SkillLevelInfo>();
  if (books < row->costBook) return Alert::lackOfSkillUpgradeCard();
  ask("spr_alert_ui_skillbook_upgrade",
      {{"skillNameTf", skill.name},
       {"curLevelTf", levelText(level)},
       {"nextLevelTf", levelText(level + 1)},
       {"priceTf", "可消耗" + std::to_string(row->costBook) + "本技能书进行技能升级"},
       {"tipTf", "拥有技能升级书" + std::to_string(books)}},
      [this, id = skill.id] { proxy_.upgradeSkill(Cmd::UPGRADE_PLAYER_SKILL_CARD, id); });
}
