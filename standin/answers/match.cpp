/*
 * Answers what a client asks while a match runs. The match itself lives on the account's arena
 * desk: the handlers look it up there, pass the request on and return what it says. When no match
 * fits the request, some handlers refuse, while others send a plain fallback or do nothing.
 * Talking needs no match, and a skill used in the tutorial is answered here without one.
 */
#include "model/Cmd.h"
#include "standin/Answers.h"
#include "standin/Progress.h"
#include "standin/answers/phrases.h"
#include "standin/arena/Desk.h"

// What is asked during a match; arena/ has the rooms and the rewards.
namespace answers::match {
using arena::Live;

Live* liveOf(Account& account) { return account.get<arena::Desk>().live.get(); }

// An id left over from an earlier match gives null, just as having no match does, so a late
// request can't touch the match that runs now.
Live* liveOf(Account& account, const Value& id) {
  Live* live = liveOf(account);
  return live && live->id() == id.toInt64() ? live : nullptr;
}

// Refuses both when there is no match and when he merely watches one, so callers can use the
// reference without a check.
Live& coached(Account& account) {
  Live* live = liveOf(account);
  return live && !live->isViewer() ? *live : throw Refusal{"您不在比赛中"};
}

// The answer is the same empty text whether or not there was a match to start.
Value loaded(const Value&, Account& account) {
  if (Live* live = liveOf(account)) live->start();
  return "";
}

Value join(const Value& id, Account& account) {
  if (Live* live = liveOf(account, id)) return live->join();
  throw Refusal{"比赛已经结束"};
}

// With no such match the id comes back with true and 0 in place of live figures.
Value progress(const Value& id, Account& account) {
  Live* live = liveOf(account, id);
  return live ? live->progress() : Value::list({id, true, 0});
}

// [match, package, 0]
Value lostPackage(const Value& asked, Account& account) {
  Live* live = liveOf(account, asked[0]);
  return live ? live->lostPackage(asked[1].toInt()) : true;
}

// True if the match is already gone; otherwise the match is told and no value is returned.
std::optional<Value> leave(const Value& id, Account& account) {
  Live* live = liveOf(account, id);
  if (!live) return true;
  live->leave();
  return std::nullopt;
}

// [match, frame, frames watched]
std::optional<Value> skipCelebration(const Value& asked, Account& account) {
  if (Live* live = liveOf(account, asked[0])) live->shortenPause(asked[2].toInt());
  return std::nullopt;
}

// [frame, the supported side's role]
Value cheer(const Value& asked, Account& account) {
  // The request names no match, so whichever is on the desk gets the cheer. A role other than the
  // away team's counts as support for the home side.
  const arena::Desk& desk = account.get<arena::Desk>();
  if (!desk.live) throw Refusal{"比赛已经结束"};
  return desk.live->cheer(asked[1].toInt64() == desk.fixture.away.team->roleId, asked[0].toInt());
}

// He hears himself like everybody else.
std::optional<Value> talk(const Value& phraseId, const Value& words, Account& account) {
  account.push(Cmd::MATCH_TALK, Value::list({spokenLine(account, phraseId, words), 1}));
  return std::nullopt;
}

// [skill, frame]. The tutorial's scripted match runs on the client alone, and its skill is free.
Value useSkill(const Value& asked, Account& account) {
  // A live match takes the skill even while he is still learning. With neither a match nor the
  // tutorial, coached() refuses.
  if (liveOf(account) || !account.get<Progress>().isLearning()) {
    Live& live = coached(account);
    return live.useSkill(live.seat(), asked[0].toInt(), asked[1].toInt());
  }
  // Nothing is charged or recorded: the skill and frame he sent come back as a success in his
  // name.
  auto used = make<MatchExtraDataVO>();
  used->isSuccess = true;
  used->id = asked[0].toInt();
  used->frameIndex = asked[1].toInt();
  used->roleId = account.role->id;
  used->msg = account.role->roleName;
  return used;
}

const Answers answers{
    {Cmd::RESOURCE_LOADED, loaded},
    {Cmd::MATCH_MIDWAY, join},
    {Cmd::MATCH_SYNCH, progress},
    {Cmd::MATCH_LOST_MATCH_REC, lostPackage},
    {Cmd::SKIP_MATCH, leave},
    {Cmd::MATCH_CANCEL_FRAME, skipCelebration},
    {Cmd::USE_MATCH_SKILL, useSkill},
    {Cmd::MATCH_INCITE,
     [](const Value& frame, Account& account) { return coached(account).allOutAttack(frame.toInt()); }},
    {Cmd::MATCH_ZHUWEI, cheer},
    {Cmd::MATCH_CHAKAN, [](const Value& id, Account&) { return Value::list({id}); }},
    {Cmd::MATCH_TISHI, [](const Value& id, Account&) { return Value::list({id}); }},
    {Cmd::MATCH_TALK, [](const Value& asked, Account& account) { return talk(asked[1], asked[2], account); }},
    {Cmd::MATCH_TALK_LEAGUE, [](const Value& asked, Account& account) { return talk(asked[0], asked[1], account); }},
};
}  // namespace answers::match
