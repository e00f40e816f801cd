/*
 * Runs a ladder of places in which the winner of a challenge takes the loser's place, in seasons
 * of three days. Every answer reaches the account's Season through seasonOf, which pays out and
 * replaces one that has ended, so no timer is needed. The client reads the ladder, challenges a
 * rank ahead of its own, and settle books the result when the match ends. A stamp that grows with
 * each change tells the client whether its copy of the top ranks is still good.
 */
#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/table/ItemVO.h"
#include "model/table/MatchTypeVO.h"
#include "model/table/WorldRewardVO.h"
#include "model/wire/AuditionVO.h"
#include "standin/Answers.h"
#include "standin/People.h"
#include "standin/arena/Reward.h"

namespace answers::audition {
constexpr int seasonReward = 1001;  // a row of "cuprewardInfo"
constexpr int goldenBall = 100000;
// The fees are indexed by the number of challenges already bought, and -1 marks the end. Three can
// be bought, so a season allows at most 5 + 3 = 8 challenges.
constexpr int shownBest = 8, withinReach = 5, freeChallenges = 5, fees[] = {10, 20, 40, -1};
constexpr double seasonMs = 3 * 24 * 3600 * 1000;

struct Season {
  // The pointers lead into people(), whose elements must stay where they are. There is exactly one
  // null, and ownRank relies on it.
  std::vector<const Person*> ladder;  // null is the account's own place
  int stamp = 1, played = 0, bought = 0;
  double endsAt = now() + seasonMs;

  // He is put before the first person with less power, behind those of equal power, or at the end
  // if nobody is weaker. This gives a fitting place only while people() is sorted from strong to
  // weak.
  explicit Season(Account& account) {
    for (const Person& person : people()) ladder.push_back(&person);
    int power = arena::sideOf(account).power;
    ladder.insert(std::ranges::find_if(ladder, [&](const Person* one) { return one->power < power; }), nullptr);
  }
  int ownRank() const { return static_cast<int>(std::ranges::find(ladder, nullptr) - ladder.begin()) + 1; }
};

// The next one begins when its time is up. A client that has the old ranks asks with the old stamp.
Season& seasonOf(Account& account) {
  // The reference stays good after a renewal, because the new season is assigned into the same
  // object.
  Season& season = account.get<Season>();
  if (now() < season.endsAt) return season;
  // The rank must be read from the old ladder, before it is replaced below. Only the first eight
  // places are paid.
  if (season.ownRank() <= shownBest) {
    for (const auto& reward : WorldReward::getRewardById(seasonReward)->rewards.items)
      account.give(reward[0], reward[1]);
    account.push(Cmd::SYSTEM_MSG_AUTO_DISAPPEAR, "海选赛季奖励已经发放");
  }
  // A new Season starts with stamp 1. Counting on from the old one keeps a client from taking last
  // season's ranks for the present ones.
  int stamp = season.stamp + 1;
  season = Season(account);
  season.stamp = stamp;
  return season;
}

// Ranks count from 1, and all of them must exist, since at() throws beyond the end. The null entry
// is filled from the account.
std::vector<Ref<AuditionTeamVO>> teamsFrom(int firstRank, int count, Account& account) {
  std::vector<Ref<AuditionTeamVO>> teams;
  for (int rank = firstRank; rank < firstRank + count; rank++) {
    const Person* person = seasonOf(account).ladder.at(rank - 1);
    auto team = teams.emplace_back(make<AuditionTeamVO>());
    team->rank = rank;
    team->roleId = person ? person->id : account.role->id;
    team->roleName = person ? person->name : account.role->roleName;
    team->headImg = person ? person->head : account.role->headImg;
    team->teamForce = person ? person->power : arena::sideOf(account).power;
  }
  return teams;
}

Value ladder(const Value& stamp, Account& account) {
  const Season& season = seasonOf(account);
  auto answer = make<AuditionVO>();
  // The top ranks are left out when the client's stamp shows that it has them.
  if (stamp.toInt() != season.stamp) answer->ranks = teamsFrom(1, shownBest, account);
  answer->rankUpdateTime = season.stamp;
  // Five places that end with his own: at rank 12 he sees 8 to 12. Near the top the range starts
  // at 1, so at rank 3 he sees 1 to 5.
  answer->teams = teamsFrom(std::max(1, season.ownRank() - withinReach + 1), withinReach, account);
  answer->count = season.played;
  answer->totalCount = freeChallenges + season.bought;
  answer->timer = std::max(0.0, season.endsAt - now());
  answer->buyNum = 1;
  answer->fee = fees[season.bought];
  return answer;
}

// The winner of a challenge changes places with the loser.
void settle(Account& account, int rank, const arena::Result& result) {
  // If the season ran out during the match, this is already the new one, and the match counts
  // there.
  Season& season = seasonOf(account);
  season.played++;
  if (!result.won()) return arena::reward(account, result, {.experience = 20, .items = {{ItemVO::GOLD, 200}}});
  // After a renewal he may already stand ahead of that rank, and then nothing is swapped.
  // Otherwise a win from 7 over 4 puts him on 4 and the loser on 7.
  if (rank < season.ownRank()) std::swap(season.ladder[rank - 1], season.ladder[season.ownRank() - 1]);
  season.stamp++;
  arena::reward(account, result, {.experience = 50, .items = {{ItemVO::GOLD, 800}, {goldenBall, 2}}});
}

Value challenge(const Value& asked, Account& account) {
  const Season& season = seasonOf(account);
  int rank = asked.toInt();
  // Only ranks ahead of his own pass, so the entry taken below is never the null one.
  if (rank < 1 || rank >= season.ownRank()) throw Refusal{"不能挑战这个名次"};
  if (season.played >= freeChallenges + season.bought) throw Refusal{"挑战次数已经用完"};
  arena::open(account, {.type = MatchTypeVO::auditions,
                        .opponent = arena::sideOf(*season.ladder[rank - 1]),
                        .onEnd = [&account, rank](const auto& result) { settle(account, rank, result); }});
  return true;
}

Value buyChallenge(const Value&, Account& account) {
  Season& season = seasonOf(account);
  if (fees[season.bought] < 0) throw Refusal{"本赛季不能再购买了"};
  account.pay(ItemVO::DIAMOND, fees[season.bought]);
  // Answers with the price of the next one: the first costs 10 and returns 20, the third costs 40
  // and returns -1. The check above then keeps the index inside the list.
  return fees[++season.bought];
}

const Answers answers{{Cmd::AUDITION, ladder}, {Cmd::CHALLENGE, challenge}, {Cmd::BUY_AUDITION_COUNT, buyChallenge}};
}  // namespace answers::audition
