/*
 * Turns a Fixture into what the simulation needs, and into matches that the account watches.
 * teamsOf fields both sides, and setupOf adds id, weather and seed to them; record plays that
 * setup to its end for the score and statistics, and showRecording pushes the outcome to the
 * client. watch instead puts a running Live on the account's Desk, which also holds the counter
 * for match ids. quickScore needs none of this and only rolls dice.
 */
#include "standin/arena/Fixture.h"

#include <random>

#include "match/models/judgement.h"
#include "model/Cmd.h"
#include "model/TeamVO.h"
#include "model/table/MatchTypeVO.h"
#include "standin/Answers.h"
#include "standin/Web.h"
#include "standin/arena/Desk.h"

namespace arena {
std::array<sim::Team, 2> teamsOf(Account& account, const Fixture& fixture) {
  std::array teams{fielded(fixture.home), fielded(fixture.away)};
  const MatchTeamVO &own = *fixture.own().team, &other = *fixture.other().team;
  // When he only watches, the own side belongs to somebody else and no routine counts.
  if (own.roleId != account.role->id) return teams;
  sim::Team &ours = teams[fixture.seat], &theirs = teams[1 - fixture.seat];
  ours.routineGain = match::powerChange(ours.power, routineBonus(account, own, other), true);
  int loss = match::powerChange(theirs.power, routineBonus(account, other, own), false);
  // The gain is relative to the real power: added to it, it gives the shown power less the loss.
  theirs.routineGain = match::shownPower(theirs.power, false) - loss - theirs.power;  // rounded as on the board
  return teams;
}

sim::Setup setupOf(Account& account, const Fixture& fixture) {
  const Wishes& wishes = account.get<Wishes>();
  auto type = MatchTypeStatic::getMatchType(fixture.type);
  // Each call uses up an id, whether or not the match is ever shown; the first is 101.
  sim::Setup setup{.id = ++account.get<Desk>().lastId,
                   .kind = type ? type->type : MatchTypeVO::WORLD_CUP,
                   .teams = teamsOf(account, fixture),
                   .seed = wishes.seed ? wishes.seed : fixture.seed,
                   .frames = wishes.frames,
                   .knockout = fixture.knockout};
  constexpr int weathers[] = {1, 1, 1, 1, 1, 2, 2, 3, 4, 5};
  // A wished weather comes first; a wished seed without one means weather 1. Otherwise the seed
  // picks from the table, where a seed ending in 7 gives 3 and half of all seeds give 1.
  setup.weather = wishes.weather ? wishes.weather : wishes.seed ? 1 : weathers[setup.seed % std::size(weathers)];
  // Must come before the loop below, which compares each nation with the final weather.
  if (fixture.isLesson) setup.weather = 1;
  // Five points of one attribute, which its nation's page promises, are about a fiftieth of a player.
  for (sim::Team& team : setup.teams)
    if (auto nation = rowBy<&TeamVO::id>(team.id); nation && nation->warType == setup.weather) team.edge = 1.02;
  if (fixture.isLesson) {
    setup.frames = 900;
    // The goals come late, so that what he changes in the first half still decides it. A weak line-up hardly ever
    // plays such a match, so after a while any win will do.
    int tries = 0;
    // Looks for a 2:0 for the home side with the first goal after frame 500 of 900. From try 1001
    // on, any home win is accepted.
    setup.seed = sim::findSeed(setup, [&tries](const sim::Play& play) {
      if (++tries > 1000) return play.score[0] > play.score[1];
      return play.score == std::array{2, 0} && play.goals[0].frame > 500;
    });
  }
  if (wishes.result.empty() && !wishes.with) return setup;
  // A wished result is seen from the account's seat, and a wished special must occur in at least
  // one frame. The seed found here replaces any earlier one, that of a lesson too.
  setup.seed = sim::findSeed(setup, [&](const sim::Play& play) {
    int goals = play.score[fixture.seat], conceded = play.score[1 - fixture.seat];
    return (wishes.result.empty() || wishes.result == (goals > conceded   ? "win"
                                                       : goals < conceded ? "loss"
                                                                          : "draw")) &&
           std::ranges::count(play.frames(), sim::Special{wishes.with}, &sim::Frame::special);
  });
  return setup;
}

Score quickScore(int homePower, int awayPower, unsigned seed, bool knockout) {
  std::mt19937 random(seed);
  // The fourth power makes small differences count: 2000 against 1000 gives a ratio of 16, so
  // about 94 of 100 goals fall to the home side. The lower bound of 1 avoids a division by zero.
  double ratio = std::pow(std::max(homePower, 1) / std::max<double>(awayPower, 1), 4);
  Score score;
  auto scoreOne = [&] { (random() % 1000 < 1000 * ratio / (1 + ratio) ? score.home : score.away)++; };
  for (int chances = 9; chances > 0; chances--)
    if (random() % 10 < 3) scoreOne();
  // One more goal settles a level score, so a knockout never ends in a draw.
  if (knockout && score.home == score.away) scoreOne();
  return score;
}

// Only the setup is kept: the match is played again when its package is asked for.
Recording record(Account& account, const Fixture& fixture) {
  sim::Setup setup = setupOf(account, fixture);
  sim::Match match(setup);
  sim::Package package = match.recording();
  std::string path = packageFolder(account) + package.name;
  // The callback runs after this function has returned, so it holds its own copy of the setup.
  account.web().put(path, [setup] { return sim::Match(setup).recording().archive; });
  // Frames run at 15 a second, so a last frame of 900 means 60 seconds.
  return {setup.id,
          account.web().address() + path,
          {match.play.score[0], match.play.score[1]},
          package.last / 15,
          match.statistics()};
}

void showRecording(Account& account, const Fixture& fixture) {
  Recording recording = record(account, fixture);
  auto match = matchRecord(fixture, recording.id, recording.path);
  match->hostGoals = recording.score.home;
  match->guestGoals = recording.score.away;
  account.push(Cmd::MATCH_RECORD, match);
}

Value watch(Account& account, const Fixture& fixture) {
  Desk& desk = account.get<Desk>();
  desk.enter(Desk::playing);
  desk.room = {.type = fixture.type};
  desk.fixture = fixture;
  // Live keeps a reference to its fixture, so it gets the desk's copy and not the caller's.
  desk.live = std::make_unique<Live>(account, desk.fixture, [&desk](const Result&) { desk.enter(Desk::none); });
  desk.live->joinLate();
  // Taken before the mishap, so that the client is still told of a running match.
  Value basis = desk.basis();
  if (account.mishap(0.3)) desk.enter(Desk::none), desk.live.reset();  // it has ended before he gets there
  return basis;
}
}  // namespace arena
