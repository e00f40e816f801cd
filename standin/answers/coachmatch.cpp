/*
 * Leads an account through leagues of computer teams on two roads, a normal one and one for boss
 * matches, each with its own stars, daily counts and cups. A match is either played, from
 * challenge through the arena to settle, or swept, which makes up the results at once and keeps
 * their rewards until claim. Both ways pass through enter, which checks the opponent and takes the
 * stamina. Career holds both roads and remembers the one last shown, because later requests don't
 * name it. Wins also drive tasks, titles, prestige and a beginner's levels.
 */
#include <set>

#include "model/Cmd.h"
#include "model/UnlockCondition.h"
#include "model/table/AchieTypeVO.h"
#include "model/table/AchievementVO.h"
#include "model/table/CommonTranscriptDropVO.h"
#include "model/table/DiamondBuyingInfo.h"
#include "model/table/ItemVO.h"
#include "model/table/JoinConditionLibInfo.h"
#include "model/table/LevelInfoItemCfg.h"
#include "model/table/MatchTypeVO.h"
#include "model/table/PveTeamInfo.h"
#include "model/table/RewardLibInfo.h"
#include "model/wire/LeagueVO.h"
#include "model/wire/PveSweepVO.h"
#include "standin/Answers.h"
#include "standin/People.h"
#include "standin/Players.h"
#include "standin/Progress.h"
#include "standin/Tasks.h"
#include "standin/Titles.h"
#include "standin/arena/Reward.h"

namespace answers::coachmatch {
constexpr int fullStars = 3, doublePrice = 10;
constexpr int sweepsADay = 10, sweepsOfVipLevel = 5, purchasesADay = 5, sweepsAPurchase = 5;
constexpr int cupAchievements = 500;  // plus the league's number
constexpr int cupClaimable = 1, cupClaimed = 2;

struct Road {
  int type = MatchTypeVO::coachMatches;
  // Reading with [] adds a 0 for an unknown opponent, so a missing entry and 0 mean the same: not
  // beaten, or not played today.
  std::map<int, int> stars, playedToday;  // by opponent
  std::set<int> claimedCups;

  // The first team is open from the start, any other once the team with the number before it has a
  // star. The table's ids must therefore run on without gaps, across leagues too.
  bool isOpen(int team) { return team == rows<PveTeamInfo>().front()->id || stars[team - 1] > 0; }
  int cupState(int league) {
    if (claimedCups.contains(league)) return cupClaimed;
    const auto& teams = rowsBy<&PveTeamInfo::type>(league);
    bool complete = std::ranges::all_of(teams, [&](const auto& team) { return stars[team->id] == fullStars; });
    // all_of is true for an empty list, so a league without teams has to be ruled out separately.
    return complete && !teams.empty() ? cupClaimable : 0;
  }
};

struct Career {
  Road normal, boss{.type = MatchTypeVO::bossMatches};
  bool onBossRoad = false;  // a challenge doesn't name its road: it is the one last asked for
  int sweeps = 0;           // more than the day's free ones: bought, less those made
  int purchasesLeft = purchasesADay;
  std::vector<Ref<PveSweepVO>> unclaimed;

  // Unless he has just begun, he has won the first league and is on his way through the second.
  explicit Career(Account& account) {
    if (!account.isVeteran) return;
    size_t beaten = 0;
    // Given to the first fourteen teams in the order of the table. All have at least one star, so
    // the one after them is open too; the 2 and the 1 leave something to improve.
    for (int stars : {3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 2, 3, 1})
      normal.stars[rows<PveTeamInfo>().at(beaten++)->id] = stars;
  }
  Road& road() { return onBossRoad ? boss : normal; }
  // The day's free sweeps are never stored. At VIP level 2 there are 10 + 5 * 2 = 20; after 4
  // sweeps the field is -4 and 16 are left.
  int sweepsLeft(const Account& account) const {
    return sweepsADay + sweepsOfVipLevel * account.role->vipLevel + sweeps;
  }
};

Value leagues(const Value& isBoss, Account& account) {
  Career& career = account.get<Career>();
  // Only a real boolean changes the road that later challenges, sweeps and cups use. Any other
  // value is answered without touching it.
  if (isBoss.is<bool>()) career.onBossRoad = isBoss.toBool();
  Road& road = isBoss.toBool() ? career.boss : career.normal;
  std::vector<Ref<LeagueVO>> leagues;
  for (const auto& row : rows<PveTeamInfo>()) {
    // A new league begins wherever the type differs from the row before, so the rows of a league
    // must stand together in the table.
    if (leagues.empty() || leagues.back()->leagueId != row->type) {
      leagues.emplace_back(make<LeagueVO>())->leagueId = row->type;
      leagues.back()->currState = road.cupState(row->type);
    }
    auto team = leagues.back()->coachMatchVOs.emplace_back(make<CoachMatchVO>());
    team->pveTeamId = row->id;
    team->type = row->type;
    // Despite its name, the field is true for a team that can be played.
    team->lock = road.isOpen(row->id);
    team->elite = row->elite;
    team->starValue = road.stars[row->id];
    team->todayMatchCount = road.playedToday[row->id];
  }
  return listOf(leagues);
}

// Takes the stamina for that many matches and counts them.
Ref<PveTeamInfo> enter(Account& account, Road& road, int id, int matches) {
  // Everything is checked before the stamina is paid, and the matches are counted only after that.
  // A refusal therefore leaves the road's counts as they were.
  auto team = rowBy<&PveTeamInfo::id>(id);
  if (!team || !road.isOpen(id)) throw Refusal{"这支球队还没有开放"};
  // The whole batch must fit: with 3 of 5 played, a request for 3 more is refused rather than cut
  // to 2.
  if (road.playedToday[id] + matches > team->battleTimes) throw Refusal{"今天的挑战次数已经用完"};
  int stamina = JoinConditionLibStatic::getInfoById(MatchTypeStatic::getMatchType(road.type)->joinCostLib)->count;
  account.pay(ItemVO::STAMINA, stamina * matches);
  road.playedToday[id] += matches;
  // One step for each match, so a sweep of five moves the daily goals as far as five played
  // matches.
  for (int i = 0; i < matches; i++) {
    account.get<Tasks>().advance(Tasks::goals, Tasks::match);
    if (road.type == MatchTypeVO::bossMatches) account.get<Tasks>().advance(Tasks::goals, Tasks::eliteMatch);
  }
  return team;
}

std::pair<int, int> rewardOf(int library) {
  auto reward = RewardLibStatic::getInfoById(library);
  return {reward->itemId, reward->count};
}
std::pair<int, int> winnings(const Road& road) {
  return rewardOf(MatchTypeStatic::getMatchType(road.type)->winPriceLib);
}

// The table lists drops by district, and only those for the district of the account's server
// count.
arena::Prize::Items dropsOf(const PveTeamInfo& team, const Account& account) {
  arena::Prize::Items drops;
  for (const auto& drop : rowsBy<&CommonTranscriptDropVO::transcriptId>(team.id))
    if (drop->district == CommonTranscriptDropInfoCache::districtOf(account.role->atServer))
      drops.emplace_back(drop->goodsId, drop->goodsNumber);
  return drops;
}

// A beginner's first win opens training and recruitment, and pays for his first recruit. Each further
// opponent brings him a level until the dream cup is open, for which he gets a ticket.
void promote(Account& account, arena::Prize& prize) {
  constexpr int firstLevel = 6, levelOfCup = 10, anyRecruitCard = 50100, cupTicket = 70000;
  // The first win lifts anyone below level 6 straight to it, and later ones go up by one. Past
  // level 10 the prize stays as it was.
  int level = std::max(firstLevel, account.role->roleLevel + 1);
  if (level > levelOfCup) return;
  // Replaces the usual experience by exactly what is missing: if the level needs 500 and he has
  // 380, he gets 120.
  prize.experience = LevelInfoXml::getCfgByLevel(level)->exp - static_cast<int>(account.role->creditPoint);
  prize.items.push_back(level == firstLevel ? std::pair(anyRecruitCard, 2) : std::pair(+ItemVO::DIAMOND, 50));
  if (level == levelOfCup) prize.items.emplace_back(cupTicket, 1);
}

// With enough of it, those of his nation join him who were too proud at first.
void raisePrestige(Account& account) {
  constexpr int forWin = 20;
  // Given first, so that the total read below already includes this win.
  account.give(ItemVO::PRESTIGE, forWin);
  int prestige = static_cast<int>(account.count(ItemVO::PRESTIGE));
  constexpr size_t shownAtOnce = 3;
  std::vector<std::vector<int>> joined;  // the nation and some players
  for (const auto& player : rowsBy<&PlayerVO::nationMatchID>(account.role->warTeamId)) {
    const int* wanted = player->unlock.find(UnlockCondition::SHENG_WANG);
    // Only those whose wish was met by this very win: at 140 that means 121 to 140. Someone who
    // wanted 120 had his turn one win earlier.
    if (!wanted || *wanted > prestige || *wanted <= prestige - forWin) continue;
    if (account.get<Players>().find(player->id)) continue;
    account.get<Players>().add(player->id, 1);
    // Each group starts with the nation, so a size of 4 means three players and calls for the next
    // group. Seven players make groups of 3, 3 and 1.
    if (joined.empty() || joined.back().size() > shownAtOnce) joined.push_back({account.role->warTeamId});
    joined.back().push_back(player->id);
  }
  if (!joined.empty()) account.push(Cmd::SEND_PLAYER_UNLOCK_LIST, listOf(joined));
}

// Only a win earns stars, drops and progress in tasks. A draw is treated like a loss and brings a
// little experience.
void settle(Account& account, Road& road, const PveTeamInfo& team, const arena::Result& result) {
  if (!result.won()) return arena::reward(account, result, {.experience = 10});
  arena::Prize prize{.experience = 40 + 20 * team.type, .items = {winnings(road)}, .cards = dropsOf(team, account)};
  // Always four cards: missing ones are filled with the road's usual winnings, and any beyond the
  // fourth are cut off.
  prize.cards.resize(4, winnings(road));
  // No star yet means a first win. This and the next line must run before the stars are written
  // below, or the award for the first win would never be given.
  if (!road.stars[team.id]) prize.items.push_back(rewardOf(team.onceAward));
  if (!road.stars[team.id] && !account.isVeteran) promote(account, prize);
  // The best result stays, so a poorer win later can't close a cup or stop the sweeps.
  road.stars[team.id] = std::max(road.stars[team.id], result.stars());
  Tasks& tasks = account.get<Tasks>();
  tasks.advance(Tasks::achievements, Tasks::match);
  tasks.advance(Tasks::plot, Tasks::beat, team.id);
  if (road.type == MatchTypeVO::bossMatches) tasks.advance(Tasks::plot, Tasks::beatElite, team.id);
  tasks.advance(Tasks::records, Tasks::winLeague, team.id);
  raisePrestige(account);
  arena::reward(account, result, prize);
}

// Stamina and the day's count are taken before the match opens, whatever its result will be.
Value challenge(const Value& id, Account& account) {
  Road& road = account.get<Career>().road();
  auto team = enter(account, road, id.toInt(), 1);
  bool isLesson = account.get<Progress>().isLearning();
  // The callback keeps the road the match began on. If the client looks at the other road
  // meanwhile, the stars still go to the right one.
  arena::open(account,
              {.type = road.type,
               .opponent = arena::sideOf(account, *team, road.type == MatchTypeVO::bossMatches),
               .isLesson = isLesson,
               .seat = 0,
               .onEnd = [&account, &road, team](const auto& result) { settle(account, road, *team, result); }});
  return true;
}

// [opponent, matches]
Value sweep(const Value& asked, Account& account) {
  Career& career = account.get<Career>();
  Road& road = career.road();
  int matches = asked[1].toInt();
  // One batch at a time: the next sweep has to wait until the rewards of the last are claimed.
  if (!career.unclaimed.empty()) throw Refusal{"请先领取扫荡奖励"};
  if (road.stars[asked[0].toInt()] < fullStars) throw Refusal{"得到3星才能扫荡"};
  if (matches < 1 || matches > career.sweepsLeft(account)) throw Refusal{"扫荡次数不足"};
  // Can still refuse, so the sweeps are taken off only afterwards.
  auto team = enter(account, road, asked[0].toInt(), matches);
  career.sweeps -= matches;
  for (int num = 1; num <= matches; num++) {
    auto match = career.unclaimed.emplace_back(make<PveSweepVO>());
    match->num = num;
    match->pveTeamId = team->id;
    // From 2 to 5 goals against 0 or 1 below, so a swept match is always a win.
    match->hostGoals = 2 + static_cast<int>(account.random() * 4);
    match->guestGoals = static_cast<int>(account.random() * 2);
    auto drops = dropsOf(*team, account);
    auto items = make<List>();
    // The usual winnings and one drop, in turn: with three drops, match 1 gets index 1, match 2
    // index 2 and match 3 index 0. The team needs at least one drop, as its number is the divisor.
    for (auto [item, count] : {winnings(road), drops.at(num % drops.size())})
      items->push_back(Value::map({{"itemId", item}, {"num", count}}));
    match->rewardItems = items;
  }
  account.push(Cmd::PVE_SWEEP_RESULT, listOf(career.unclaimed));
  return true;
}

Value unclaimed(const Value&, Account& account) { return listOf(account.get<Career>().unclaimed); }

Value claim(const Value& asked, Account& account) {
  auto& unclaimed = account.get<Career>().unclaimed;
  int factor = asked.toInt() == 2 ? 2 : 1;
  // Doubling costs 10 diamonds a match, so 50 for five. It is paid while the list is still full,
  // and a payment that throws leaves the rewards waiting.
  if (factor == 2) account.pay(ItemVO::DIAMOND, doublePrice * static_cast<int>(unclaimed.size()));
  std::map<int, int> sums;
  // Takes the list out of the career while walking through it, so a second claim finds nothing and
  // the next sweep is allowed. Equal items are added up and given once.
  for (const auto& match : std::exchange(unclaimed, {}))
    for (const Value& item : match->rewardItems.items()) sums[item["itemId"].toInt()] += item["num"].toInt();
  for (auto [item, count] : sums) account.give(item, count * factor);
  return true;
}

Value sweepCounts(const Value&, Account& account) {
  const Career& career = account.get<Career>();
  return Value::list({career.sweepsLeft(account), career.purchasesLeft, purchasesADay});
}

Value buySweeps(const Value&, Account& account) {
  Career& career = account.get<Career>();
  if (!career.purchasesLeft) throw Refusal{"今天的购买次数已经用完"};
  // The number of this purchase, from 1 to 5, picks the price: with 3 left it is the third.
  int purchase = purchasesADay - career.purchasesLeft + 1;
  account.pay(ItemVO::DIAMOND,
              DiamondBuyingInfoXml::getInfoByTypeAndTimes(DiamondBuyingInfo::SAODANG, purchase)->costDimond);
  career.purchasesLeft--;
  career.sweeps += sweepsAPurchase;
  return career.sweepsLeft(account);
}

// Pays for the road last shown; each road has its own set of claimed cups. The cup is marked
// before the rewards are given, so a repeated request is refused.
Value claimCup(const Value& league, Account& account) {
  Road& road = account.get<Career>().road();
  if (road.cupState(league.toInt()) != cupClaimable) throw Refusal{"集齐这个联赛的星星才能领取"};
  road.claimedCups.insert(league.toInt());
  account.get<Titles>().win(Titles::league);
  for (auto [type, id, count] :
       AchievementCache::getAchievementById(cupAchievements + league.toInt())->cycleReward.items)
    account.give(id, count);
  return Value::list({league, cupClaimed});
}

// Who has done best against that opponent this week.
Value weeklyBest(const Value& team, Account&) {
  // The team's number picks the kind of record and the names, so the same question gets the same
  // answer each time.
  auto seed = static_cast<size_t>(team.toInt());
  const auto& type = rows<AchieTypeVO>().at(seed % rows<AchieTypeVO>().size());
  auto answer = make<List>(List{type->id});
  // The scores fall by 4 from place to place: 9, 5 and 1 above the type's own value. The names
  // stand five apart in people() and start again from the front at its end.
  for (int place = 0; place < 3; place++)
    answer->push_back(
        Value::list({people()[(seed + place * 5) % people().size()].name, type->conditionValue + 9 - place * 4}));
  return answer;
}

const NewDay morning{[](Account& account) {
  Career& career = account.get<Career>();
  career.normal.playedToday.clear();
  career.boss.playedToday.clear();
  // Free sweeps used yesterday are forgiven, while bought ones are kept: -4 becomes 0, and 5 stays
  // 5.
  career.sweeps = std::max(career.sweeps, 0);
  career.purchasesLeft = purchasesADay;
}};

const Answers answers{
    {Cmd::GET_MY_COACHMATCH_INFO, leagues},
    {Cmd::SURE_ADD_MATCH, challenge},
    {Cmd::PVE_SWEEP, sweep},
    {Cmd::PVE_SWEEP_RESULT, unclaimed},
    {Cmd::PVE_SWEEP_GET_REWARD, claim},
    {Cmd::BUY_PVE_SWEEP_COUNT, buySweeps},
    {Cmd::GET_PVE_SWEEP_COUNT, sweepCounts},
    {Cmd::GET_LEAGUE_ACHIEVEMENT_ID, [](const Value& league, Account&) { return cupAchievements + league.toInt(); }},
    {Cmd::GET_LEAGUE_REWARD, claimCup},
    {Cmd::GET_PERIODIC_ACHIEVEMENT, weeklyBest},
};
}  // namespace answers::coachmatch
