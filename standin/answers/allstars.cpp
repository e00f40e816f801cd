#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/TeamStatic.h"
#include "model/table/ItemVO.h"
#include "model/table/MatchTypeVO.h"
#include "model/wire/FriendWarVO.h"
#include "model/wire/StarWarRankVO.h"
#include "standin/Answers.h"
#include "standin/People.h"
#include "standin/Tasks.h"
#include "standin/Titles.h"
#include "standin/arena/Desk.h"
#include "standin/arena/Reward.h"

namespace answers::allstars {
constexpr int matchesADay = 10, cooldownMs = 65'000, cooldownPrice = 10;
constexpr int forWin = 20, forDraw = 5, forLoss = -10, pointsForTitle = 2000;
constexpr int randomLineup = 1;

struct Season {
  Ref<StarWarRankVO> record = make<StarWarRankVO>();
  int playedToday = 0;
  // In milliseconds on the clock of now(); 0 means there is nothing to wait for.
  double restsUntil = 0;
  bool isDealt = false;  // he plays with a random line-up

  // A beginner has points but no matches, which keeps him off the ladder. A veteran starts with 14
  // + 5 + 6 = 25 matches, so he is listed at once with a win rate of 56.
  explicit Season(Account& account) {
    record->eloPoint = 1000;
    if (!account.isVeteran) return;
    record->eloPoint = 1200;
    record->win = 14, record->draw = 5, record->lose = 6;
    record->maxWinCount = 5, record->currWinCount = 2;
    playedToday = 3;
  }
  // Milliseconds left, never below zero, so callers can also use it as a yes or no.
  int cooldown() const { return static_cast<int>(std::max(0.0, restsUntil - now())); }
};

// The points follow from the place in people(): the first has 1620, the fifth 1620 - 27 * 4 =
// 1512. The place is found by subtracting addresses, so the argument must be an element of
// people() itself and not a copy.
int pointsOf(const Person& person) { return 1620 - 27 * static_cast<int>(&person - people().data()); }
const Person& playingFriend() { return people().at(4); }  // one of those in friends.cpp

// The people get fresh entries, but the account's own entry is the stored record itself. Names,
// win rate and rank are therefore written into the Season each time.
std::vector<Ref<StarWarRankVO>> ladder(Account& account) {
  std::vector<Ref<StarWarRankVO>> ladder;
  for (const Person& person : people()) {
    auto entry = ladder.emplace_back(make<StarWarRankVO>());
    entry->roleId = person.id;
    entry->roleName = person.name;
    entry->headImg = person.head;
    entry->roleLevel = person.level;
    entry->titleXmlId = person.title;
    entry->eloPoint = pointsOf(person);
    entry->winRate = entry->eloPoint / 21;
    entry->currWinCount = person.power % 7;
    entry->maxWinCount = entry->currWinCount + 3;
  }
  auto own = account.get<Season>().record;
  // Without a match he isn't listed, and the win rate below is spared a division by zero.
  if (int played = own->win + own->draw + own->lose) {
    own->roleId = account.role->id;
    own->roleName = account.role->roleName;
    own->headImg = account.role->headImg;
    own->roleLevel = account.role->roleLevel;
    own->titleXmlId = account.role->titleXmlId;
    own->winRate = 100 * own->win / played;
    ladder.push_back(own);
  }
  // Highest points first. He was added last and the sort is stable, so on equal points he stands
  // behind the other person.
  std::ranges::stable_sort(ladder, std::greater(), [](const auto& entry) { return entry->eloPoint; });
  for (size_t i = 0; i < ladder.size(); i++) ladder[i]->rankNum = static_cast<int>(i) + 1;
  return ladder;
}

Value lobby(const Value&, Account& account) {
  const Season& season = account.get<Season>();
  return Value::list({listOf(ladder(account)), season.playedToday, matchesADay, season.cooldown()});
}

Value friendsAtPlay(const Value&, Account&) {
  auto match = make<FriendWarVO>();
  match->roleId = playingFriend().id;
  match->roleName = playingFriend().name;
  match->residueTime = 150;
  return Value::list({match});
}

// The id chooses the home side only; the away side is the same person each time. An unknown id is
// told that the match is over.
Value watch(const Value& roleId, Account& account) {
  const Person* person = findPerson(roleId.toInt64());
  if (!person) throw Refusal{"比赛已经结束"};
  return arena::watch(
      account, {.type = MatchTypeVO::allStars, .home = arena::sideOf(*person), .away = arena::sideOf(people().at(5))});
}

// The day's limit and the rest are checked here, before a room is opened. Any kind but
// randomLineup means his own line-up, and the choice stays until he makes another.
Value chooseLineup(const Value& kind, Account& account) {
  Season& season = account.get<Season>();
  if (season.playedToday >= matchesADay) throw Refusal{"今天的参赛次数已经用完"};
  if (season.cooldown()) throw Refusal{"冷却时间还没有结束"};
  season.isDealt = kind.toInt() == randomLineup;
  return true;
}

Value endCooldown(const Value&, Account& account) {
  Season& season = account.get<Season>();
  // Nothing is charged once the rest has run out by itself.
  if (season.cooldown()) account.pay(ItemVO::DIAMOND, cooldownPrice);
  season.restsUntil = 0;
  return true;
}

void settle(Account& account, const arena::Result& result) {
  Season& season = account.get<Season>();
  StarWarRankVO& record = *season.record;
  // Giving up counts as a loss whatever the score was, so a leader who leaves gets no win.
  bool lost = result.lost() || result.gaveUp, won = result.won() && !lost;
  season.playedToday++;
  season.restsUntil = now() + cooldownMs;
  (won ? record.win : lost ? record.lose : record.draw)++;
  // From 1200 points a win leads to 1220, a draw to 1205 and a loss to 1190.
  record.eloPoint += won ? forWin : lost ? forLoss : forDraw;
  // A draw ends the winning streak just as a loss does.
  record.currWinCount = won ? record.currWinCount + 1 : 0;
  record.maxWinCount = std::max(record.maxWinCount, record.currWinCount);
  if (record.eloPoint >= pointsForTitle) account.get<Titles>().win(Titles::allStars);
  if (won) account.get<Tasks>().advance(Tasks::records, Tasks::winAllStars);
  // The return comes after the bookkeeping: the match, the lost points and the rest still count,
  // and only the reward is dropped.
  if (result.gaveUp) return;  // for nothing, as he was told
  arena::reward(account, result, {.experience = won ? 60 : 20, .items = {{ItemVO::POINTS, won ? 50 : 10}}});
}

// One of those who stand near him on the ladder.
const Person& opponentFor(Account& account) {
  // Up to 80 points either way: with 1200 he looks for someone near a value from 1120 to 1280.
  // Beyond the ends of the ladder the nearest is its first or last person.
  double wanted = account.get<Season>().record->eloPoint + 160 * (account.random() - 0.5);
  return *std::ranges::min_element(people(), {}, [&](const Person& one) { return std::abs(pointsOf(one) - wanted); });
}

// The best of a nation that chance picks, under his name. Nobody plays against himself.
arena::Side dealtSide(Account& account, const arena::Side& opponent) {
  auto nations = TeamStatic::showTeams();
  // The opponent's nation is taken out before the draw, so the opponent must be known by now.
  std::erase_if(nations, [&](const auto& nation) { return nation->id == opponent.team->teamXmlId; });
  const auto& nation = nations.at(static_cast<size_t>(account.random() * nations.size()));
  arena::Side side = arena::sideOfNation(nation->id, 0, 3);
  side.manager = account.role->roleName;
  side.head = account.role->headImg;
  side.power = arena::powerOf(account, *side.team);
  side.team->roleId = account.role->id;
  side.team->matchType = MatchTypeVO::allStars;
  // dealAgain looks at playerFormation to tell a dealt side from his own team.
  side.team->playerFormation = side.team->isCanRefreshPlayer = true;
  for (const auto& players : {side.team->mainPlayerVos, side.team->benchPlayerVos})
    for (const auto& player : players) player->roleId = account.role->id;
  return side;
}

// Works only while the line-ups are being set and only for a side that was dealt. The new side
// replaces the old one in the fixture and is then pushed to the client.
Value dealAgain(const Value&, Account& account) {
  arena::Desk& desk = account.get<arena::Desk>();
  if (desk.state != arena::Desk::lineup || !desk.fixture.own().team->playerFormation) throw Refusal{"现在不能重新发牌"};
  arena::Side dealt = dealtSide(account, desk.fixture.other());
  // Carried over before the old side is overwritten, so another deal doesn't move the start of
  // play.
  dealt.team->matchBeginPlayTime = desk.fixture.own().team->matchBeginPlayTime;
  desk.fixture.own() = dealt;
  account.push(Cmd::MATCH_DATA, dealt.team);
  return true;
}

// The stakes are worked out before the room opens, but the client gets them only when the pairing
// is announced. They are a leading 0 and then, for each of the two, id, points and the changes for
// win, draw and loss.
void enter(Account& account) {
  const Season& season = account.get<Season>();
  const Person& opponent = opponentFor(account);
  auto stakes = [](int64_t roleId, int points) { return Value::list({roleId, points, forWin, forDraw, forLoss}); };
  Value points =
      Value::list({0, stakes(account.role->id, season.record->eloPoint), stakes(opponent.id, pointsOf(opponent))});
  arena::Room room{.type = MatchTypeVO::allStars, .opponent = arena::sideOf(opponent), .entry = arena::Room::searching};
  // The points are copied into the callback because this function has returned by then; the
  // account is held by reference and must outlive the room.
  room.onPaired = [&account, points] { account.push(Cmd::ELO_POINT_INFO, points); };
  room.onEnd = [&account](const arena::Result& result) { settle(account, result); };
  // Needs room.opponent, whose nation is left out. Otherwise room.own stays unset.
  if (season.isDealt) room.own = dealtSide(account, room.opponent);
  arena::open(account, room);
}

std::optional<Value> playRobot(const Value&, Account& account) {
  arena::stopSearching(account);
  return std::nullopt;
}

const arena::Entrance entrance{MatchTypeVO::allStars, enter};
// Only the day's count starts again; points, streak and a running rest go on.
const NewDay morning{[](Account& account) { account.get<Season>().playedToday = 0; }};
const Answers answers{
    {Cmd::GET_COMPETE_RANK, lobby},
    {Cmd::GET_FRIEND_WAR_LIST, friendsAtPlay},
    {Cmd::MATCH_WATCHING_FRIEND_MATCH, watch},
    {Cmd::STAR_WAR_TYPE, chooseLineup},
    {Cmd::CLEAN_STAR_WAR_CD, endCooldown},
    {Cmd::GET_MATCH_TEAM_COUNT,
     [](const Value&, Account&) {
       return Value::list({Value::list({0, 0})});
     }},
    {Cmd::REFRESH_LICENSING_PLAYER, dealAgain},
    {Cmd::MATCH_ROBOT, playRobot},
};
}  // namespace answers::allstars
