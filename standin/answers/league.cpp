/*
 * Keeps an account's league of eight nations with its bets, and answers the requests about them.
 * Season holds games and bets in two growing lists in which an id is the position plus one, so
 * nothing may be removed or reordered. A game's state follows from the clock at each look, and
 * seasonOf settles finished bets before a handler reads them. When the present round is used up,
 * schedule lays the next one. Watching a game replaces its quick score by that of the recording,
 * which bets, table and results then use.
 */
#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/TeamStatic.h"
#include "model/power.h"
#include "model/table/GuessBetInfo.h"
#include "model/table/ItemVO.h"
#include "model/table/MatchTypeVO.h"
#include "model/wire/GuessBetVO.h"
#include "model/wire/GuessFormationVO.h"
#include "model/wire/LeagueRenderVO.h"
#include "model/wire/MatchVideoVO.h"
#include "model/wire/TeamPointVO.h"
#include "standin/Answers.h"
#include "standin/Titles.h"
#include "standin/arena/Desk.h"

// A round is eight fixtures, one after the other. The first is laid around the moment at which it is asked for, so that
// two are over, one is in play and five are open; of any later one all are open.
namespace answers::league {
constexpr int nations = 8, perRound = 8, playedAtFirst = 2, supportReward = 500;
constexpr double minute = 60'000, day = 24 * 60 * minute, keepTime = 3 * minute;
enum Status { unsettled = 1, noPrize, prizeToClaim, claimed };

// A place is an index into the first eight rows of the team table, not a team id.
int nationAt(int place) { return rows<TeamVO>().at(place % nations)->id; }

// The sum of the line-up by which he bets.
int strengthOf(int teamId, Account& account) {
  const auto team = arena::sideOfNation(teamId, 0).team;
  arena::Starters starters;
  for (const auto& entry : team->mainPlayerVos) {
    starters.push_back(entry->playerBaseVO()->asNewcomer());
    starters.back()->combo = {};
  }
  arena::addBonuses(starters, account, false);
  return Quick::GetTotalPowerValue(starters, team->formationXmlId, team->stanceXmlId, team->highDefensive);
}

struct Game {
  int id, home, away;
  double kickOff;
  // Fixed when the round is laid, so that an unwatched game has a result, too.
  arena::Score unwatched;
  std::optional<arena::Recording> recording{};  // once he has watched it

  // The two comparisons add up: 0 before kick-off, 1 during the three minutes after it, 2 from
  // then on. With a kick-off at 12:00:00, 12:03:00 still gives 1 and 12:03:01 gives 2.
  int state() const { return (epochNow() >= kickOff) + (epochNow() > kickOff + keepTime); }
  arena::Score score() const { return recording ? recording->score : unwatched; }
  // 1 for a home win, 0 for a draw, -1 for an away win: 1-2 gives 0 - 1 = -1. Picks use the same
  // numbers, so settle compares them directly.
  int outcome() const { return (score().home > score().away) - (score().home < score().away); }

  Ref<LeagueRenderVO> record(int pick) const {
    auto record = make<LeagueRenderVO>();
    record->guessId = id;
    record->startTime = kickOff;
    record->homeTeamId = home, record->awayTeamId = away;
    record->state = state();
    record->bet = pick;
    // The score is known from the start, so the goals go out only when the game is over.
    if (state() == 2) record->homeGoals = score().home, record->awayGoals = score().away;
    return record;
  }
};

struct Bet {
  Ref<GuessBetVO> record = make<GuessBetVO>();
  std::map<int, int> picks;  // by game

  // Serves for price and prize alike: the row for a number of games, its column for the currency,
  // times the multiple. A column value of 200 at a multiple of 3 comes to 600. Without a row it is
  // 0, which placeBet and settle take as no valid bet and no prize.
  int amount(int round, int GuessBetInfo::*gold, int GuessBetInfo::*diamonds) const {
    auto row = GuessBetStatic::getComboVOByRound(round);
    return row ? record->betTimes * (*row).*(record->betType == ItemVO::GOLD ? gold : diamonds) : 0;
  }
  int prize() const { return amount(record->rightCount, &GuessBetInfo::coinReward, &GuessBetInfo::diamondReward); }
};

struct Season {
  std::vector<Game> games;  // ids count from 1
  std::vector<Bet> bets;    // the same
  int supported = 0;
  // INFINITY while no reward is pending; support sets a time, claim puts INFINITY back.
  double rewardDue = INFINITY;

  explicit Season(Account& account) {
    // Five past rounds give the table its results; with today's that makes 48 games. A veteran's
    // old bets must follow straight after their rounds, because addOldBet bets on the latest one.
    for (int daysAgo = 5; daysAgo > 0; daysAgo--) {
      addRound(epochNow() - daysAgo * day, account);
      if (daysAgo <= 2 && account.isVeteran) addOldBet(daysAgo == 2);
    }
    addRound(epochNow(), account);
  }

  std::span<Game> round() { return std::span(games).last(perRound); }
  Game& game(const Value& id) {
    // Both ends are checked because the id comes with the request. The reference returned holds
    // only until addRound lets the list grow.
    if (id.toInt() < 1 || id.toInt() > std::ssize(games)) throw Refusal{"没有这场比赛"};
    return games[id.toInt() - 1];
  }
  Bet& bet(const Value& id) {
    if (id.toInt() < 1 || id.toInt() > std::ssize(bets)) throw Refusal{"没有这次投注"};
    return bets[id.toInt() - 1];
  }
  // The newest bet belongs to this round if its lowest game id is not below the round's first:
  // with games 41 to 48, one that begins at 38 is older. This relies on a bet having at least one
  // pick.
  const Bet* roundsBet() {
    return !bets.empty() && bets.back().picks.begin()->first >= round().front().id ? &bets.back() : nullptr;
  }
  int pickOn(const Game& game) {
    for (const Bet& bet : bets)
      if (bet.picks.contains(game.id)) return bet.picks.at(game.id);
    // Stands for no bet, as -1, 0 and 1 are outcomes.
    return -2;
  }
  int reward() const { return epochNow() > rewardDue ? supportReward : 0; }

  // Every nation meets the others in turn: one stays, the rest go round.
  void addRound(double time, Account& account) {
    for (int i = 0; i < perRound; i++) {
      // Four pairs make a turn and two turns a round. Place 7 stays and plays away, the other
      // seven rotate: turn 0 pairs 0-7, 1-6, 2-5, 3-4 and turn 1 pairs 1-7, 2-0, 3-6, 4-5. After
      // seven turns, or 28 games, it starts again.
      int id = static_cast<int>(games.size()) + 1, turn = (id - 1) / 4, pair = i % 4;
      int home = (turn + pair) % 7, away = pair ? (turn + 7 - pair) % 7 : 7;
      // The third game kicks off at the given time, rounded down to the minute, the others at
      // steps of three minutes around it: for 12:00:40 they run from 11:54 to 12:15.
      games.push_back(
          {id, nationAt(home), nationAt(away), time - std::fmod(time, minute) + (i - playedAtFirst) * keepTime,
           arena::quickScore(strengthOf(nationAt(home), account), strengthOf(nationAt(away), account), id)});
    }
  }

  void place(Bet bet, double time) {
    // Taken before the bet is appended, so that bet() finds it at id - 1.
    bet.record->id = static_cast<int>(bets.size()) + 1;
    bet.record->status = unsettled;
    bet.record->date = {time};
    bets.push_back(std::move(bet));
  }

  void addOldBet(bool won) {
    Bet bet;
    bet.record->betType = won ? ItemVO::GOLD : ItemVO::DIAMOND;
    // The lost bet has each pick wrong: outcome 1 becomes 3 % 3 - 1 = -1, 0 becomes 1 and -1
    // becomes 0.
    for (const Game& game : round().last(4)) bet.picks[game.id] = won ? game.outcome() : (game.outcome() + 2) % 3 - 1;
    place(bet, round().front().kickOff);
    // The round is at least a day old, so its games are over and the bet is counted at once.
    settle();
    if (won) bets.back().record->status = claimed;
  }

  void settle() {
    for (Bet& bet : bets) {
      // Ids follow the kick-offs within a round, so when the highest one is over, the other picks
      // are as well. The status check keeps rightCount from being added up twice.
      if (bet.record->status != unsettled || game(bet.picks.rbegin()->first).state() < 2) continue;
      for (auto [id, pick] : bet.picks) bet.record->rightCount += game(id).outcome() == pick;
      bet.record->status = bet.prize() ? prizeToClaim : noPrize;
    }
  }
};

Season& seasonOf(Account& account) {
  Season& season = account.get<Season>();
  season.settle();
  return season;
}

Value schedule(const Value&, Account& account) {
  Season& season = seasonOf(account);
  const Bet* bet = season.roundsBet();
  // A round is used up once its last game has kicked off, but it stays on show while his bet on it
  // is unsettled.
  if (season.games.back().state() > 0 && !(bet && bet->record->status == unsettled)) {
    // Three match lengths ahead, since the first game lies two lengths before the given time. At
    // 12:00:40 it kicks off at 12:03, so the whole round is open to bets.
    season.addRound(epochNow() + (playedAtFirst + 1) * keepTime, account);
    bet = nullptr;
  }
  auto fixtures = make<List>();
  for (const Game& game : season.round()) fixtures->push_back(game.record(season.pickOn(game)));
  return Value::list({bet ? bet->record->betType : 0, bet ? bet->record->betTimes : 0, keepTime, fixtures});
}

Value fixture(const Value& id, Account& account) {
  Season& season = seasonOf(account);
  return season.game(id).record(season.pickOn(season.game(id)));
}

Value table(const Value&, Account& account) {
  const Season& season = seasonOf(account);
  std::vector<Ref<TeamPointVO>> table;
  for (int place = 0; place < nations; place++) {
    TeamPointVO& team = *table.emplace_back(make<TeamPointVO>());
    team.teamId = nationAt(place);
    for (const Game& game : season.games) {
      // 1 at home, -1 away, 0 if the team does not play. A side equal to the outcome has therefore
      // won: an away win is -1, just as the visitor's side.
      int side = (game.home == team.teamId) - (game.away == team.teamId);
      if (!side || game.state() < 2) continue;
      (game.outcome() == side ? team.winCount : game.outcome() ? team.loseCount : team.drawCount)++;
    }
    team.point = 3 * team.winCount + team.drawCount;
  }
  // Stable, so that teams level on points keep their order from the team table.
  std::ranges::stable_sort(table, std::greater(), &TeamPointVO::point);
  return Value::list({season.supported, season.reward(), listOf(table)});
}

// The week is as long as a match.
Value support(const Value& teamId, Account& account) {
  Season& season = seasonOf(account);
  constexpr int sunday = 0, saturday = 6;
  int day = Clock::toLocal(epochNow()).weekday;
  if (day == saturday || day == sunday) throw Refusal{"每周1~5为可预测日"};  // the flags lead here at weekends, too
  // Still set after the reward has been claimed, so a second choice has to wait for the new day.
  if (season.supported) throw Refusal{"本周已经支持过球队"};
  season.supported = teamId.toInt();
  season.rewardDue = epochNow() + keepTime;
  return true;
}

// At the level at which the line-ups on show, by which he bets, have them.
arena::Side sideOf(int teamId, Account& account) {
  arena::Side side = arena::sideOfNation(teamId, strengthOf(teamId, account));
  for (const auto& players : {side.team->mainPlayerVos, side.team->benchPlayerVos})
    for (const auto& player : players) player->playerLevel = 1;
  return side;
}

Value recentResults(const Season& season, int teamId) {
  auto results = make<List>();
  // Backwards, so that the newest result comes first.
  for (auto game = season.games.rbegin(); game != season.games.rend(); ++game)
    if (game->state() == 2 && (game->home == teamId || game->away == teamId))
      results->push_back(Value::map({{"hostTeamId", game->home},
                                     {"guestTeamId", game->away},
                                     {"hostGoals", game->score().home},
                                     {"guestGoal", game->score().away}}));
  return results;
}

Value lineups(const Value& id, Account& account) {
  Season& season = seasonOf(account);
  const Game& game = season.game(id);
  auto record = make<GuessFormationVO>();
  auto field = [&](int teamId, int& formationId, std::vector<int>& playerIds) {
    auto team = sideOf(teamId, account).team;
    formationId = team->formationXmlId;
    for (const auto& player : team->mainPlayerVos) playerIds.push_back(player->playerXmlId);
  };
  field(record->homeTeamId = game.home, record->homeFormatioId, record->homePlayerIds);
  field(record->guestTeamId = game.away, record->guestFormatioId, record->guestPlayerIds);
  return Value::list({record, recentResults(season, game.home), recentResults(season, game.away)});
}

// [currency, multiple, [[game, pick], …]]
Value placeBet(const Value& asked, Account& account) {
  Season& season = seasonOf(account);
  if (season.roundsBet()) throw Refusal{"本轮已经投注"};
  Bet bet;
  bet.record->roleId = account.role->id;
  bet.record->betType = asked[0].toInt();
  bet.record->betTimes = asked[1].toInt();
  for (const Value& pick : asked[2].items()) {
    // A refusal here leaves no trace, as the bet is still local and unpaid.
    if (season.game(pick[0]).state() > 0) throw Refusal{"比赛已经开始，不能投注"};
    // A game named twice counts once, with its later pick; the price goes by the number of
    // different games.
    bet.picks[pick[0].toInt()] = pick[1].toInt();
  }
  int price = bet.amount(static_cast<int>(bet.picks.size()), &GuessBetInfo::coin, &GuessBetInfo::diamond);
  if (price <= 0) return false;
  // Paid before it is placed, so that a refusal to pay would leave no bet behind.
  account.pay(bet.record->betType, price);
  season.place(bet, epochNow());
  return true;
}

Value bets(const Value&, Account& account) {
  auto newestFirst = make<List>();
  for (const Bet& bet : seasonOf(account).bets) newestFirst->insert(newestFirst->begin(), bet.record);
  return newestFirst;
}

Value picks(const Value& betId, Account& account) {
  Season& season = seasonOf(account);
  auto fixtures = make<List>();
  for (auto [id, pick] : season.bet(betId).picks) fixtures->push_back(season.game(id).record(pick));
  return fixtures;
}

Value claim(const Value& betId, Account& account) {
  Season& season = seasonOf(account);
  // -1 asks for the reward for the supported team; other numbers are bet ids.
  if (betId.toInt() == -1) {
    if (!season.reward()) return false;
    account.give(ItemVO::GOLD, season.reward());
    season.rewardDue = INFINITY;
    return true;
  }
  Bet& bet = season.bet(betId);
  if (bet.record->status != prizeToClaim) return false;
  account.give(bet.record->betType, bet.prize());
  // The row exists: prizeToClaim is set only where prize() is not 0, and that takes a row.
  auto row = GuessBetStatic::getComboVOByRound(bet.record->rightCount);
  account.get<Titles>().win(bet.record->betType == ItemVO::GOLD ? row->coinTitle : row->diamondTitle);
  bet.record->status = claimed;
  return true;
}

Value waitingRewards(const Value&, Account& account) {
  const Season& season = seasonOf(account);
  auto waits = [](const Bet& bet) { return bet.record->status == prizeToClaim; };
  return Value::list({season.reward() > 0, std::ranges::any_of(season.bets, waits)});
}

Value watch(const Value& id, Account& account) {
  Season& season = seasonOf(account);
  Game& game = season.game(id);
  if (game.state() != 1) throw Refusal{game.state() ? "比赛已经结束" : "比赛还未开始"};
  // Recorded at the first look only. A second look shows the same match, and the score that counts
  // no longer changes.
  if (!game.recording)
    game.recording = arena::record(account, {MatchTypeVO::league, sideOf(game.home, account),
                                             sideOf(game.away, account), static_cast<unsigned>(game.id)});
  arena::Desk& desk = account.get<arena::Desk>();
  if (desk.state == arena::Desk::none) desk.live = nullptr;
  desk.video = *game.recording;
  auto video = make<MatchVideoVO>();
  video->matchId = game.recording->id;
  video->matchUrl = game.recording->path;
  // The share of the three minutes that has passed, applied to the length of the recording: 90
  // seconds after kick-off, one of 600 seconds starts at 300.
  video->startTime = (epochNow() - game.kickOff) / keepTime * game.recording->seconds;
  video->live = true;
  return video;
}

const NewDay morning{[](Account& account) {
  Season& season = account.get<Season>();
  // While a reward is pending the choice stays, and with it the bar on a new one.
  if (season.rewardDue == INFINITY) season.supported = 0;  // it has been claimed
}};

const Answers answers{
    {Cmd::GET_MATCH_SCHEDULE, schedule},
    {Cmd::SUPPORT_TEAM, support},
    {Cmd::GET_FORMATION, lineups},
    {Cmd::POINT_RANK, table},
    {Cmd::BET, placeBet},
    {Cmd::PLAY_MATCH, watch},
    {Cmd::UPDATE_STATUS, fixture},
    {Cmd::BET_RESULT, bets},
    {Cmd::GET_REWARD, claim},
    {Cmd::BET_DETAIL, picks},
    {Cmd::UNFETCH_REWARD, waitingRewards},
};
}  // namespace answers::league
