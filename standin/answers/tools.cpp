/*
 * Starts matches between people from the list without any choice by the user: one request records
 * a match and answers with its path, the other opens a live one at kick-off.
 */
#include "model/Cmd.h"
#include "model/table/MatchTypeVO.h"
#include "standin/Answers.h"
#include "standin/People.h"
#include "standin/arena/Desk.h"

// Matches for the developers' tools.
namespace answers::tools {

Value makeRecording(const Value&, Account& account) {
  arena::Fixture fixture{MatchTypeVO::coachMatches, arena::sideOf(people()[0]), arena::sideOf(people()[1])};
  // With random() below 1 the seed lies between 1 and 1000, never 0.
  fixture.seed = 1 + static_cast<unsigned>(account.random() * 1000);
  return arena::record(account, fixture).path;
}

std::optional<Value> startLive(const Value&, Account& account) {
  arena::open(account, {.type = MatchTypeVO::coachMatches,
                        .opponent = arena::sideOf(people().front()),
                        .entry = arena::Room::kickOff,
                        .seat = 0});
  // open has to come first, since the push takes both teams from the fixture on the desk. The
  // request itself returns no value.
  const arena::Fixture& fixture = account.get<arena::Desk>().fixture;  // for the line-up editor
  account.push(Cmd::READY_FOR_MATCH, Value::list({true, fixture.home.team, fixture.away.team}));
  return std::nullopt;
}

const Answers answers{{Cmd::MATCH_TEST_RECORD, makeRecording}, {Cmd::MATCH_TEST_REALTIME, startLive}};
}  // namespace answers::tools
