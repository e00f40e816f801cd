/*
 * Pays out a finished match. reward() stores the prize in the account's Unclaimed, raises the
 * levels of the manager and his working trainers, and pushes MATCH_AWARD. The two answers then
 * take from the same Unclaimed, as he turns cards or claims the items. Whatever is handed out
 * leaves that store in the same step, so a repeated command finds it gone.
 */
#include "standin/arena/Reward.h"

#include "model/Cmd.h"
#include "model/table/ItemVO.h"
#include "model/table/LevelInfoItemCfg.h"
#include "model/table/TrainerInfo.h"
#include "model/wire/MainCoachVO.h"
#include "model/wire/MyTrainerVO.h"
#include "standin/Answers.h"
#include "standin/Titles.h"

namespace arena {
namespace {
constexpr int doublePrice = 10, allCardsPrice = 20;  // diamonds
constexpr int staminaOfLevel = 20;

struct Unclaimed {
  Prize::Items items, cards;
  int freeCards = 0;
};

// Ids count from 1 in list order: the size is read before the line is added, so the first line
// gets 0 + 1.
Value itemLines(const Prize::Items& items) {
  auto lines = make<List>();
  for (auto [item, number] : items)
    lines->push_back(Value::map(
        {{"id", static_cast<int>(lines->size()) + 1}, {"itemId", item}, {"num", number}, {"percentValue", 100}}));
  return lines;
}

// Empties the list before the first item is given, so a second call on it gives nothing.
void grant(Account& account, Prize::Items& items) {
  for (auto [item, number] : std::exchange(items, {})) account.give(item, number);
}

// creditPoint is a running total that a new level doesn't reduce. With rows of 100 for level 2 and
// 250 for level 3, 90 + 200 = 290 lifts him from level 1 to 3 and brings 2 * 20 stamina. The loop
// ends where the table has no next level.
Value trainManager(Account& account, int experience) {
  RoleVO& role = *account.role;
  int oldLevel = role.roleLevel, oldExp = static_cast<int>(role.creditPoint);
  account.set("creditPoint", oldExp + experience);
  while (auto next = LevelInfoXml::getCfgByLevel(role.roleLevel + 1)) {
    if (role.creditPoint < next->exp) break;
    account.set("roleLevel", next->level);
    account.give(ItemVO::STAMINA, staminaOfLevel);
    Answers::now(Cmd::GET_MAIN_COACH, account, {}).record<MainCoachVO>()->freeValue += next->freepoints;
  }
  return Value::map(
      {{"oldLevel", oldLevel}, {"newLevel", role.roleLevel}, {"oldExp", oldExp}, {"newExp", oldExp + experience}});
}

Value trainTrainers(Account& account, int experience) {
  auto gains = make<List>();
  Value trainers = Answers::now(Cmd::GET_MY_TRAINER_LIST, account, {});
  for (const Value& item : trainers.items()) {
    // The & belongs to `trainer` alone: `old` is a copy, and keeps the level and experience from
    // before.
    MyTrainerVO &trainer = *item.record<MyTrainerVO>(), old = trainer;
    if (trainer.status != 1) continue;
    trainer.exp += experience;
    while (trainer.level < rowBy<&TrainerInfo::id>(trainer.xmlId)->maxLevel &&
           trainer.exp >= rowBy<&TrainerlevelInfo::level>(trainer.level)->experience)
      trainer.level++;
    gains->push_back(Value::map({{"trainerXmlId", trainer.xmlId},
                                 {"oldLevel", old.level},
                                 {"newLevel", trainer.level},
                                 {"oldExp", old.exp},
                                 {"newExp", trainer.exp}}));
  }
  return gains;
}

// [card or -1 for all, type]
Value turnCard(const Value& asked, Account& account) {
  Unclaimed& left = account.get<Unclaimed>();
  if (left.cards.empty()) throw Refusal{"没有可以翻开的牌"};
  // One price, however many cards are left. Payment comes first, so an exception from it leaves
  // the cards in place.
  if (asked[0].toInt() == -1) {
    account.pay(ItemVO::DIAMOND, allCardsPrice);
    grant(account, left.cards);
    return -1;
  }
  if (left.freeCards == 0) throw Refusal{"免费翻牌次数已用完"};
  left.freeCards--;
  // The card is drawn by chance, whatever place he asked for: with 4 left, 0.6 gives index 2.
  auto card = left.cards.begin() + static_cast<int>(account.random() * left.cards.size());
  // Copied out, since erase() invalidates the iterator.
  auto [item, number] = *card;
  left.cards.erase(card);
  account.give(item, number);
  return item;
}

// 1 once, 2 doubled
Value claim(const Value& times, Account& account) {
  Prize::Items& items = account.get<Unclaimed>().items;
  if (times.toInt() == 2 && !items.empty()) {
    // Refused before anything is paid or changed, so he can still claim them once.
    if (std::ranges::count(items, ItemVO::DIAMOND, &std::pair<int, int>::first)) throw Refusal{"钻石不能双倍领取"};
    account.pay(ItemVO::DIAMOND, doublePrice);
    for (auto& [item, number] : items) number *= 2;
  }
  // Must come before grant(), which empties the list.
  Value granted = itemLines(items);
  grant(account, items);
  return granted;
}

const Answers rewardAnswers{{Cmd::MATCH_FLIPCARD, turnCard}, {Cmd::GET_DOUBLE_REWARD, claim}};
}  // namespace

// Cards that he could only pay for don't count.
bool holdsReward(Account& account) {
  const Unclaimed& left = account.get<Unclaimed>();
  return !left.items.empty() || (left.freeCards > 0 && !left.cards.empty());
}

void reward(Account& account, const Result& result, Prize prize) {
  Unclaimed& left = account.get<Unclaimed>();
  if (result.won()) account.get<Titles>().win(Titles::victories, 50);
  if (result.goals >= 6) account.get<Titles>().win(Titles::attack);
  grant(account, left.items);  // of a match whose reward screen he never saw
  // A draw or a defeat has 0 stars but still gives one free card; 3:1 gives two. Cards left from
  // the last match are dropped here.
  left = {prize.items, prize.cards, std::max(1, result.stars())};

  // Read before trainManager(), which adds stamina for each new level.
  int oldStamina = account.stamina->value;
  Value manager = trainManager(account, prize.experience);
  account.push(Cmd::MATCH_AWARD, Value::map({{"type", 1},
                                             {"result", result.won() - result.lost()},
                                             {"star", result.stars()},
                                             {"winGoals", std::max(0, result.goals - result.conceded)},
                                             {"oldLevel", manager["oldLevel"]},
                                             {"newLevel", manager["newLevel"]},
                                             {"oldBlood", oldStamina},
                                             {"newBlood", account.stamina->value},
                                             {"oldBloodLimit", account.stamina->maxValue},
                                             {"newBloodLimit", account.stamina->maxValue},
                                             {"goldBallNum", prize.goldBalls},
                                             {"rewardItems", itemLines(prize.items)},
                                             {"cardRewardItems", itemLines(prize.cards)},
                                             {"mainCoachVO", manager},
                                             {"rewardTrainerVOs", trainTrainers(account, prize.experience / 2)}}));
  // Empties `left.items`, so a claim sent later gets an empty list; the cards stay to be turned.
  if (prize.atOnce || !prize.cards.empty()) grant(account, left.items);  // the cards' screen has no claim
}
}  // namespace arena
