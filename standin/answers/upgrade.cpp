/*
 * Answers the requests that make players better: training on the ground, star levels and skills.
 * Training for gold takes a place on the ground and ends by a timer, or early for diamonds;
 * training for diamonds or with cards works at once. All of these end in gain, which turns
 * experience into levels and pushes the player. Stars and skills change the player directly, after
 * cards, books, gold or diamonds have been paid. The Training of an account holds the ground, the
 * players now on it and today's paid trainings.
 */
#include "base/EventLoop.h"
#include "base/Number.h"
#include "model/Cmd.h"
#include "model/PlayerStatic.h"
#include "model/TeamStatic.h"
#include "model/table/DiamondUpInfo.h"
#include "model/table/ItemVO.h"
#include "model/table/PlayerBreakUpInfo.h"
#include "model/table/PlayerStarLevelUpInfo.h"
#include "model/table/PlayerStarLevelUpProbabilityInfo.h"
#include "model/wire/PlayerTrainerVO.h"
#include "model/wire/TrainingGroundVO.h"
#include "standin/Answers.h"
#include "standin/Players.h"
#include "standin/Tasks.h"
#include "standin/Titles.h"

namespace answers::upgrade {
struct Training {
  Ref<TrainingGroundVO> ground = make<TrainingGroundVO>();
  // By xmlPlayerId, and only those who train for gold.
  std::map<int, Ref<PlayerTrainerVO>> players;
  int forDiamonds = 0;  // today

  explicit Training(Account& account) {
    ground->groundLevel = account.isVeteran ? 2 : 1;
    ground->positionNum = 4;
  }
};

Value ground(const Value&, Account& account) {
  const Training& training = account.get<Training>();
  auto players = make<List>();
  for (const auto& [id, player] : training.players) players->push_back(player);
  return Value::list({training.ground, players, training.forDiamonds});
}

Value upgradeGround(const Value&, Account& account) {
  auto& ground = account.get<Training>().ground;
  // The level he needs stands in the row of the next ground level, the price in that of the
  // present one: going from 2 to 3 reads grade from row 3 and money from row 2.
  if (TeamStatic::getGrassLevelUpInfoByLevel(ground->groundLevel + 1)->grade > account.role->roleLevel)
    throw Refusal{"主教练等级不足"};
  account.pay(ItemVO::GOLD, TeamStatic::getGrassLevelUpInfoByLevel(ground->groundLevel)->money);
  ground->groundLevel++;
  return ground;
}

Value addPosition(const Value&, Account& account) {
  auto& ground = account.get<Training>().ground;
  // A price of 0 marks the end of the table, where no more places can be bought.
  int price = TeamStatic::getTrainPositionNumPriceByNum(ground->positionNum + 1);
  if (!price) throw Refusal{"特训位置已达上限"};
  account.pay(ItemVO::DIAMOND, price);
  ground->positionNum++;
  return ground;
}

// The check shared by the three ways to start a training: the player must be below his highest
// level and not on the ground. endTraining can't use it, because its player is on the ground.
Ref<PlayerDTO> trainee(Account& account, const Value& id) {
  auto player = playerOf(account, id);
  if (player->playerLevel >= player->maxLevel) throw Refusal{"该球员已达到满级"};
  if (account.get<Training>().players.contains(player->xmlPlayerId)) throw Refusal{"该球员正在特训中"};
  return player;
}

// Without minutes the training ends now, which is how trainings that work at once are answered.
Ref<PlayerTrainerVO> trainingOf(const PlayerDTO& player, double minutes = 0) {
  auto training = make<PlayerTrainerVO>();
  training->playerXmlId = player.xmlPlayerId;
  training->endTime = epochNow() + minutes * 60'000;
  return training;
}

void gain(const Ref<PlayerDTO>& player, int experience, Account& account) {
  int quality = PlayerStatic::getPlayerById(player->xmlPlayerId)->quality;
  auto completeAt = [&](int level) {
    return PlayerStatic::getPlayerPropertyAddValueByLevelType(level, quality)->experienceUp;
  };
  // Each training counts towards the title, whichever way it was paid, and the hundredth wins it.
  account.get<Titles>().win(Titles::training, 100);
  // Experience beyond what completes the highest level is lost.
  player->experience = std::min(player->experience + experience, completeAt(player->maxLevel));
  // The bounds are totals, and nothing is subtracted on the way up. If level 1 is complete at 100
  // and level 2 at 250, a player of level 1 with 260 goes to level 3 in one call.
  while (player->playerLevel < player->maxLevel && player->experience >= completeAt(player->playerLevel))
    player->playerLevel++;
  account.push(Cmd::UPDATE_PLAYER_PROPERTY, player);
}

// Reads the ground level at the moment of the call, so an upgrade made while a player trains
// counts for him, too.
int experienceOf(Account& account) {
  return TeamStatic::trainingExperience(account.get<Training>().ground->groundLevel);
}

Value trainForGold(const Value& id, Account& account) {
  auto player = trainee(account, id);
  Training& training = account.get<Training>();
  int level = training.ground->groundLevel;
  // Only trainings for gold are in players, so those for diamonds or with cards need no free
  // place.
  if (static_cast<int>(training.players.size()) >= training.ground->positionNum) throw Refusal{"没有空闲的特训位置"};
  account.pay(ItemVO::GOLD, TeamStatic::trainingGold(level));
  account.get<Tasks>().advance(Tasks::goals, Tasks::training);
  double minutes = TeamStatic::getExperienceUpInfoByGroundLevel(level)->time;
  // The map and the timer share this object, and the timer uses it to recognise its training.
  auto own = training.players[player->xmlPlayerId] = trainingOf(*player, minutes);
  account.later(minutes * 60'000, [=, &training, &account] {
    auto found = training.players.find(player->xmlPlayerId);
    // The player may even be training again by now. Comparing with own keeps this timer from
    // ending that later training too soon.
    if (found == training.players.end() || found->second != own) return;  // it was ended for diamonds
    training.players.erase(found);
    gain(player, experienceOf(account), account);
  });
  return own;
}

Value trainForDiamonds(const Value& id, Account& account) {
  auto player = trainee(account, id);
  Training& training = account.get<Training>();
  if (training.forDiamonds >= DiamondUpInfoManager::getMaxUseTimes()) throw Refusal{"今天的次数已用完"};
  // The price depends on how many he bought today: the first asks for number 1, hence the + 1
  // before the count goes up.
  account.pay(ItemVO::DIAMOND, TeamStatic::trainingDiamonds(training.ground->groundLevel, training.forDiamonds + 1));
  training.forDiamonds++;
  account.get<Tasks>().advance(Tasks::goals, Tasks::training);
  gain(player, experienceOf(account), account);
  return trainingOf(*player);
}

// [player, card, number]
Value trainWithCards(const Value& asked, Account& account) {
  auto player = trainee(account, asked[0]);
  auto card = rowBy<&ItemVO::id>(asked[1].toInt());
  if (!card || asked[2].toInt() < 1) throw Refusal{"请选择经验卡"};
  account.pay(card->id, asked[2].toInt());
  account.get<Tasks>().advance(Tasks::goals, Tasks::training);
  // Three cards worth 500 each bring 1500 in one go and count as one training.
  gain(player, card->value * asked[2].toInt(), account);
  return trainingOf(*player);
}

Value endTraining(const Value& id, Account& account) {
  Training& training = account.get<Training>();
  auto found = training.players.find(id.toInt());
  if (found == training.players.end()) throw Refusal{"该球员没有在特训"};
  account.pay(ItemVO::DIAMOND, TeamStatic::getExperienceUpInfoByGroundLevel(training.ground->groundLevel)->endDiamond);
  // Kept before the erase, which makes found invalid.
  auto own = found->second;
  // Once the entry is gone, the timer of this training finds nothing of its own, and the
  // experience is gained only once.
  training.players.erase(found);
  gain(playerOf(account, id), experienceOf(account), account);
  return own;
}

// The cards of his kind first, then those that suit everybody.
void payCards(const PlayerVO& row, int number, Account& account) {
  auto cards = PlayerStatic::getPlayerStarCardByQualityAndPosition(row.quality, row.position)->cardId.values;
  int left = number;
  // This first pass only counts, so that a shortage is refused before any card is taken.
  for (int card : cards) left -= std::min<int>(left, account.count(card));
  if (left) throw Refusal{"升星卡不足"};
  for (int card : cards) {
    // For 5 cards, with 3 of his kind and 4 that suit everybody, it takes 3 and then 2.
    int taken = std::min<int>(number, account.count(card));
    if (taken) account.pay(card, taken);
    number -= taken;
  }
}

// A star level takes luck, and brings a skill.
Value addStar(const Value& id, Account& account) {
  auto player = playerOf(account, id);
  auto row = PlayerStatic::getPlayerById(player->xmlPlayerId);
  if (player->starLevel >= row->maxStarLevel()) throw Refusal{"已达到满星"};
  auto step = PlayerStarLevelUpInfoStatic::getPlayerStarUpInfoByPlayerTypeStarLevelStarNum(
      row->playerType, player->starLevel, player->stars);
  // The cards are paid before the gold, so a lack of gold has to be found here, while nothing has
  // been taken yet.
  if (account.count(ItemVO::GOLD) < step->costGold) throw Refusal{"金币不足"};
  payCards(*row, step->costNumber, account);
  account.pay(ItemVO::GOLD, step->costGold);
  // Up to the ninth star each payment adds one without luck. Only with 9 stars does the next
  // payment try for the star level.
  if (player->stars < 9) {
    player->stars++;
    return player;
  }
  // addProCount is the number of bonuses bought, so the row in force is one below it; with 0 there
  // is no bonus.
  int bonus = player->addProCount ? rows<PlayerStarLevelUpProbabilityInfo>()[player->addProCount - 1]->probability : 0;
  // With 60 and a bonus of 10, a draw below 70 succeeds. On failure the price is gone, but the 9
  // stars and the bought bonus stay for the next try.
  if (account.random() * 100 >= step->successProbability + bonus) return player;
  player->starLevel++;
  player->stars = player->addProCount = 0;
  account.get<Players>().changed();
  auto cap = rowBy<&PlayerBreakUpInfo::quality>(row->quality);
  // The highest level rises evenly with the star level: from 50 to 100 over 5 star levels, the
  // third gives 50 + 50 * 3 / 5 = 80.
  player->maxLevel = cap->normalInitMaxLevel +
                     (cap->normalFinalMaxLevel - cap->normalInitMaxLevel) * player->starLevel / row->maxStarLevel();
  auto skills = PlayerStatic::getPlayerSkillByPlayerConcretePositionAndStarLevel(row->getFirstPositionDigitCode(),
                                                                                 player->starLevel);
  // Not each star level has a new skill for him. If there is one, the last of the list is learned
  // at level 1.
  if (skills.size() > player->playerSkillVOs.size()) {
    auto learned = player->playerSkillVOs.emplace_back(make<PlayerSkillDTO>());
    learned->skillXmlId = skills.back()->id;
    learned->skillLevel = 1;
  }
  return player;
}

Value addStars(const Value& id, Account& account) {
  auto player = playerOf(account, id);
  auto row = PlayerStatic::getPlayerById(player->xmlPlayerId);
  int cards = 0;
  for (int card : PlayerStatic::getPlayerStarCardByQualityAndPosition(row->quality, row->position)->cardId.values)
    cards += static_cast<int>(account.count(card));
  // Works out how many stars the cards at hand pay for. It is all done in one payment and raises
  // only stars; the star level is left to addStar.
  auto steps = PlayerStarLevelUpInfoStatic::affordable(row->playerType, player->starLevel, player->stars, cards);
  if (!steps.count) throw Refusal{"升星卡不足"};
  account.pay(ItemVO::GOLD, steps.gold);
  payCards(*row, steps.cards, account);
  player->stars += steps.count;
  return player;
}

Value improveChance(const Value& id, Account& account) {
  auto player = playerOf(account, id);
  auto& bonuses = rows<PlayerStarLevelUpProbabilityInfo>();
  if (player->addProCount >= static_cast<int>(bonuses.size())) throw Refusal{"成功率已达上限"};
  // The row at addProCount is the next one to buy: with none bought it is row 0, which addStar
  // reads once the count is 1.
  account.pay(ItemVO::DIAMOND, bonuses[player->addProCount]->cost);
  player->addProCount++;
  return player;
}

// Finds a skill that the player has and that is below its highest level; both failures give the
// same refusal. Callers can therefore raise the level by one without checking.
Ref<PlayerSkillDTO> skillOf(const Value& asked, Account& account) {
  for (auto& skill : playerOf(account, asked[0])->playerSkillVOs)
    if (skill->skillXmlId == asked[1].toInt() &&
        skill->skillLevel < PlayerStatic::getSkillMaxLevelBySkillId(skill->skillXmlId))
      return skill;
  throw Refusal{"该技能无法升级"};
}

// [player, skill]: gold may fail, and then a level be lost; books never do.
Value skillForGold(const Value& asked, Account& account) {
  auto skill = skillOf(asked, account);
  auto row = PlayerStatic::getSkillLevelInfoBySKillIdAndLevel(skill->skillXmlId, skill->skillLevel);
  account.pay(ItemVO::GOLD, row->costGold);
  auto chance = [&](int percent) { return account.random() * 100 < percent; };
  // Gold is spent whatever comes out. The second draw happens only after a failure and only if the
  // row names a missLevel, which is the level he falls to, not the number he loses.
  if (chance(row->probability))
    skill->skillLevel++;
  else if (!row->missLevel.empty() && chance(number::toInt(row->missProbability)))
    skill->skillLevel = number::toInt(row->missLevel);
  return skill;
}

Value skillForBooks(const Value& asked, Account& account) {
  constexpr int book = 55000;
  auto skill = skillOf(asked, account);
  // Books are priced by the row of the level to come, whereas skillForGold reads the present one.
  account.pay(book,
              PlayerStatic::getSkillLevelInfoBySKillIdAndLevel(skill->skillXmlId, skill->skillLevel + 1)->costBook);
  skill->skillLevel++;
  return skill;
}

// Only the count of paid trainings starts again; the ground and those who train on it stay as they
// are.
const NewDay morning{[](Account& account) { account.get<Training>().forDiamonds = 0; }};
const Answers answers{
    {Cmd::GET_MY_TRAINDING_GROUND, ground},           {Cmd::UPGRADE_TRAINGING_GROUND, upgradeGround},
    {Cmd::ADD_TRAINING_GROUND_POSITION, addPosition}, {Cmd::PLAYER_GOLD_TRAINER, trainForGold},
    {Cmd::PLAYER_DIAMOND_TRAINER, trainForDiamonds},  {Cmd::PLAYER_CARD_TRAINER, trainWithCards},
    {Cmd::PLAYER_FAST_END_TRAINER, endTraining},      {Cmd::UPGRADE_PLAYER_STAR, addStar},
    {Cmd::FAST_UPGRADE_PLYAER_SKILL, addStars},       {Cmd::ADD_UPDATESTAR_PROBOBILITY, improveChance},
    {Cmd::UPGRADE_PLAYER_SKILL_GOLD, skillForGold},   {Cmd::UPGRADE_PLAYER_SKILL_CARD, skillForBooks}};
}  // namespace answers::upgrade
