// The world cup moves on with each visit, so that one person sees all of it: the qualifying until his entries are used
// up, three looks at the finals, a closed door, and then the next qualifying.
#include "model/Cmd.h"
#include "model/commands/WorldCupCmd.h"
#include "model/table/MatchTypeVO.h"
#include "model/table/WorldRewardVO.h"
#include "model/wire/PreliminaryVO.h"
#include "model/wire/WorldCupGroupVO.h"
#include "model/wire/WorldCupRoleVO.h"
#include "standin/Answers.h"
#include "standin/People.h"
#include "standin/Titles.h"
#include "standin/arena/Reward.h"

namespace answers::worldcup {
constexpr int championsReward = 1002;  // a row of "cuprewardInfo"
constexpr int goldenBall = 100000;
constexpr int entries = 5;
// Indexed by the visit: the first shows two rounds with results, the second three, the third all
// six.
constexpr size_t decidedByVisit[] = {2, 3, 6};  // rounds
// The client gets these as numbers, 0 to 2, so their order matters.
enum Phase { closed, qualifying, finals };
using Field = std::vector<Ref<WorldCupRoleVO>>;

struct Cup {
  Phase phase = qualifying;
  int played = 0, points = 0;
  size_t visits = 0;  // to the finals
  Field finalists;
  unsigned seed;  // each cup takes its own course

  explicit Cup(Account& account) : seed(static_cast<unsigned>(account.random() * 1e9)) {
    // A veteran starts each cup with one entry left, so he ends on 7, 8 or 10 points.
    if (account.isVeteran) played = entries - 1, points = 7;
  }
};

Value phase(const Value&, Account& account) {
  Cup& cup = account.get<Cup>();
  Phase current = cup.phase;
  // Closed is reported once: the copy in current goes out, while a fresh cup with a new seed, no
  // finalists and no visits takes over. The next request therefore finds the qualifying.
  if (current == closed) cup = Cup(account);
  return static_cast<int>(current);
}

// The 32, the strongest first.
std::vector<Person> managers(Account& account) {
  std::vector<Person> all = people();
  all.push_back({20099, "楚天阔", "1004", 2, 4100, 0, 0});
  const RoleVO& role = *account.role;
  all.push_back({role.id, role.roleName, role.headImg, role.roleLevel, arena::sideOf(account).power, 0, 0});
  // Stable, so that managers of equal power keep the order in which they were added.
  std::ranges::stable_sort(all, std::greater(), &Person::power);
  return all;
}

Value ranking(const Value& stamp, Account& account) {
  Cup& cup = account.get<Cup>();
  std::vector<Ref<PreliminaryTeamVO>> teams;
  for (const Person& person : managers(account)) {
    auto team = teams.emplace_back(make<PreliminaryTeamVO>());
    team->roleId = person.id;
    team->roleName = person.name;
    team->headImg = person.head;
    // The others play no qualifying; their points follow from their power, up to the 15 that five
    // wins would give. A power of 4100 makes 5 points.
    team->point = person.id == account.role->id ? cup.points : std::min(3 * entries, person.power / 750);
  }
  // Equal points keep the order by power that managers gave them, since the sort is stable.
  std::ranges::stable_sort(teams, std::greater(), [](const auto& team) { return team->point; });
  auto answer = make<PreliminaryVO>();
  for (int rank = 1; const auto& team : teams) {
    team->rank = rank++;
    if (team->roleId == account.role->id) answer->myRank = team->rank;
  }
  answer->myPoint = cup.points;
  answer->rankUpdateTime = cup.points + 1;  // only his points change the ranking; a client that has none sends 0
  // If the client's stamp is still current, ranks stays unset and only his own numbers go out.
  if (stamp.toInt() != answer->rankUpdateTime) answer->ranks = teams;
  answer->count = cup.played;
  answer->totalCount = entries;
  // The finals open only here, when the ranking is asked for after the last entry was played, not
  // in settle. The check for qualifying keeps a closed cup from going back to the finals.
  if (cup.played == entries && cup.phase == qualifying) cup.phase = finals;
  return answer;
}

void settle(Account& account, const arena::Result& result) {
  Cup& cup = account.get<Cup>();
  // An entry counts as used when its match ends, not when it is opened.
  cup.played++;
  cup.points += result.won() ? 3 : result.lost() ? 0 : 1;
  arena::reward(account, result, {.experience = 60, .items = {{goldenBall, result.won() ? 5 : 1}}});
}

Value challenge(const Value&, Account& account) {
  if (account.get<Cup>().played >= entries) throw Refusal{"参赛次数已经用完"};
  int power = arena::sideOf(account).power;
  // The opponent is whoever has the smallest difference in power, in either direction.
  auto equal = std::ranges::min_element(people(), {}, [&](const Person& one) { return std::abs(one.power - power); });
  // The callback holds the account by reference, so the account must outlive the match.
  arena::open(account, {.type = MatchTypeVO::preliminaries,
                        .opponent = arena::sideOf(*equal),
                        .onEnd = [&account](const auto& result) { settle(account, result); }});
  return true;
}

// Drawn at the first visit, with everybody as strong as he is then.
const Field& finalists(Account& account) {
  constexpr size_t stride = 11;  // mixes strong and weak in each group
  // A reference into the Cup, so the draw lasts as long as the cup does. Power that he gains later
  // doesn't change his strength here.
  Field& drawn = account.get<Cup>().finalists;
  if (!drawn.empty()) return drawn;
  auto all = managers(account);
  for (size_t i = 0; i < all.size(); i++) {
    // Since 11 and 32 have no common factor, everybody is drawn exactly once: places 0, 11, 22, 1,
    // 12 and so on. Another number of managers needs a stride that still shares no factor with it.
    const Person& person = all[i * stride % all.size()];
    auto role = drawn.emplace_back(make<WorldCupRoleVO>());
    role->roleId = person.id;
    role->roleName = person.name;
    role->headImg = person.head;
    role->strength = person.power;
  }
  return drawn;
}

using Round = std::vector<Ref<WorldCupGroupVO>>;

// Neighbours meet. It returns the winners and the losers.
std::pair<Field, Field> play(const Field& field, std::vector<Round>& rounds, unsigned seed) {
  Field winners, losers;
  Round& round = rounds.emplace_back();
  // The field must have an even size, as each step reads two entries.
  for (size_t i = 0; i < field.size(); i += 2) {
    auto home = field[i], guest = field[i + 1];
    auto match = round.emplace_back(make<WorldCupGroupVO>());
    // This round is already in rounds, so the third match of the first round gets 102. The id also
    // shifts the seed below, which gives each match its own dice.
    match->id = static_cast<int>(100 * rounds.size() + i / 2);
    match->homeId = home->roleId;
    match->guestId = guest->roleId;
    // The knockout flag rules out a draw, so whoever hasn't scored more has lost.
    auto score = arena::quickScore(home->strength, guest->strength, seed + match->id, true);
    match->homeGoal = score.home;
    match->guestGoal = score.away;
    winners.push_back(score.home > score.away ? home : guest);
    losers.push_back(score.home > score.away ? guest : home);
  }
  return {winners, losers};
}

Value rounds(const Value&, Account& account) {
  Cup& cup = account.get<Cup>();
  std::vector<Round> all;
  // The whole cup is played again on each visit. The stored finalists and the cup's seed give the
  // same scores each time, so results that he has already seen stay as they were.
  Field winners = finalists(account), losers;
  while (winners.size() > 2) std::tie(winners, losers) = play(winners, all, cup.seed);
  // After the loop, 32 have become 2 in four rounds, and losers holds the beaten semi-finalists.
  // Their match is the fifth round and the final the sixth; swapping the two would change ids, and
  // with them the scores.
  play(losers, all, cup.seed);
  const int64_t champion = play(winners, all, cup.seed).first.front()->roleId;

  // The visit is counted after its value is used, so visits 0, 1 and 2 pick 2, 3 and 6.
  size_t decided = decidedByVisit[cup.visits++ % std::size(decidedByVisit)];
  if (decided == all.size()) {
    cup.phase = closed;
    if (champion == account.role->id) {
      account.get<Titles>().win(Titles::worldCup);
      for (const auto& reward : WorldReward::getRewardById(championsReward)->rewards.items)
        account.give(reward[0], reward[1]);
    }
  } else {
    // Keeps one round beyond the decided ones, as the pairings to come. With 2 decided, three
    // rounds go out and the third shows no goals.
    all.resize(decided + 1);
    // Clearing the goals is harmless for later visits, because these objects were made in this
    // call.
    for (const auto& match : all.back()) match->homeGoal = match->guestGoal = 0;
  }
  return listOf(all);
}

const Answers answers{
    {Cmd::WORLD_CUP_STATE, phase},
    {Cmd::PRELIMINARY, ranking},
    {Cmd::PRELIMINARY_CHALLENGE, challenge},
    {WorldCupCmd::WORLDCUP_TEAMDATA, [](const Value&, Account& account) { return listOf(finalists(account)); }},
    {WorldCupCmd::WORLDCUP_VSDATA, rounds},
    {WorldCupCmd::NEXT_ROUND_TIMER, [](const Value&, Account&) { return Value(0); }},
};
}  // namespace answers::worldcup
