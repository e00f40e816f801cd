/*
 * Leads an account through a match as a state machine kept in its Desk. open() sets up the fixture
 * and enters the first state; from there timed steps lead through search, pairing and line-up to
 * kickOff(), each pushing what the client has to show. Commands are answered from the same Desk,
 * and may bring the next step forward or leave the room. The end reaches the competition through
 * the room's onEnd, by the result of the Live match or by callOff().
 */
#include "standin/arena/Room.h"

#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/table/MatchTypeVO.h"
#include "model/wire/MatchBasisInfoVO.h"
#include "model/wire/MatchDataVo.h"
#include "standin/Answers.h"
#include "standin/Progress.h"
#include "standin/arena/Desk.h"

namespace arena {
namespace {
constexpr double enterMs = 1000, pairedMs = 3000, countDownMs = 5000, lineupMs = 90'000, kickOffMs = 1000;
constexpr int mostViewers = 50;

// A static inside the function, so that it exists for Entrance objects of other files, whatever
// order they are constructed in before main().
std::map<int, std::function<void(Account&)>>& entrances() {
  static std::map<int, std::function<void(Account&)>> all;
  return all;
}

// In place of the step that was due.
void then(Account& account, double ms, void (*step)(Account&)) {
  // Desk::enter() drops the due step too, so a step has to enter its state first and plan the next
  // one afterwards; the other way round, the plan would be lost.
  Desk& desk = account.get<Desk>();
  desk.next = std::make_unique<Scope>();
  timers().after(ms, *desk.next, [&account, step] { step(account); });
}

bool hasRoomScreen(int type) {
  auto row = MatchTypeStatic::getMatchType(type);
  return row && MatchTypeVO::hasRoom(row->type);
}

Ref<MemberVO> memberOf(const Fixture& fixture, int seat) {
  const Side& side = seat ? fixture.away : fixture.home;
  auto member = make<MemberVO>();
  member->position = seat + 1;
  member->roleId = side.team->roleId;
  member->roleName = side.manager;
  member->headImg = side.head;
  member->teamEmblem = side.emblem;
  member->isReady = seat != fixture.seat;  // the computer needs no time
  return member;
}

Value roomUpdate(const Desk& desk) {
  const Fixture& fixture = desk.fixture;
  // While he searches, the room shows him alone and has null for the opponent's team, though the
  // fixture already knows it.
  bool alone = desk.state == Desk::searching;
  auto room = make<MatchDataVo>();
  room->matchType = fixture.type;
  room->matchTeamVO = fixture.own().team;
  for (int seat : {0, 1})
    if (seat == fixture.seat || !alone) room->members.push_back(memberOf(fixture, seat));
  return Value::list({fixture.type, room, alone ? nullptr : fixture.other().team});
}

// A cup goes on without the opponent.
void callOff(Account& account) {
  Desk& desk = account.get<Desk>();
  desk.enter(Desk::none);
  auto type = MatchTypeStatic::getMatchType(desk.fixture.type);
  account.push(Cmd::END_MATCH, type ? type->type : MatchTypeVO::WORLD_CUP);
  // The missing opponent counts as a 3:0 win, which makes three stars. Outside of knockouts onEnd
  // isn't called at all. The function is copied, since it may open the next room and so replace
  // `desk.room` while it runs.
  if (desk.fixture.knockout && desk.room.onEnd) account.later(0, [onEnd = desk.room.onEnd] { onEnd({.goals = 3}); });
}

void kickOff(Account& account) {
  if (account.mishap(0.07)) return callOff(account);
  Desk& desk = account.get<Desk>();
  desk.enter(Desk::playing);
  // Later, since the competition may open the next room, which ends this match's objects.
  desk.live = std::make_unique<Live>(account, desk.fixture, [&account, &desk](const Result& result) {
    // `desk.live` stays for now, as this is that object's own callback; the next open() resets it.
    desk.enter(Desk::none);
    if (desk.room.onEnd) account.later(0, [onEnd = desk.room.onEnd, result] { onEnd(result); });
  });
  account.push(Cmd::START_MATCH, desk.fixture.type);
  desk.live->kickOff();
}

// Replaces the rest of the line-up time by kickOffMs. The state remains `lineup` until kickOff(),
// so a line-up saved in that second is still taken.
Value bothReady(Account& account) {
  Desk& desk = account.get<Desk>();
  then(account, kickOffMs, kickOff);
  return Value::list({true, desk.fixture.home.team, desk.fixture.away.team, desk.basis()});
}

void beginLineup(Account& account) {
  Desk& desk = account.get<Desk>();
  desk.enter(Desk::lineup);
  // The same lineupMs as the timer below, so the time he is told and the step agree. It has to be
  // set before the team is pushed.
  desk.fixture.own().team->matchBeginPlayTime = epochNow() + lineupMs;
  account.push(Cmd::MATCH_DATA, desk.fixture.own().team);
  then(account, lineupMs, [](Account& late) { late.push(Cmd::READY_FOR_MATCH, bothReady(late)); });
}

void search(Account& account) {
  Desk& desk = account.get<Desk>();
  desk.enter(Desk::searching);
  account.push(Cmd::UPDATE_ROOM, roomUpdate(desk));
  then(account, desk.room.searchMs, stopSearching);
}

// Runs again for each new pairing: if the opponent leaves, the way goes through search() and
// stopSearching() back to here, and onPaired is called once more.
void fillRoom(Account& account) {
  Desk& desk = account.get<Desk>();
  account.push(Cmd::ALL_READY, Value::list({desk.fixture.type}));
  if (desk.room.onPaired) desk.room.onPaired();
  bool opponentLeaves = account.mishap(0.2);
  then(account, countDownMs, opponentLeaves ? search : beginLineup);
}

// It goes on when the time is up.
std::optional<Value> ready(const Value&, Account& account) {
  if (account.get<Desk>().state != Desk::lineup) return Value::list({false});
  // On a mishap bothReady() isn't called, so the timer set by beginLineup() stays due and starts
  // the match later.
  return account.mishap(0.1) ? std::nullopt : std::optional(bothReady(account));
}

std::optional<Value> allReady(const Value&, Account& account) {
  const Desk& desk = account.get<Desk>();
  return desk.state == Desk::none ? std::nullopt : std::optional(Value::list({desk.fixture.type}));
}

std::optional<Value> takeOut(const Value&, Account& account) {
  Desk& desk = account.get<Desk>();
  if (desk.state == Desk::none || desk.state == Desk::playing || desk.fixture.knockout) return std::nullopt;
  desk.enter(Desk::none);
  return Value::list({desk.fixture.type});
}

// Into a competition, or back into his room after a login.
std::optional<Value> joinRoom(const Value& type, Account& account) {
  Desk& desk = account.get<Desk>();
  // A viewer counts as free to join. The entrance pushes its own messages, so there is nothing to
  // answer. Anyone else gets the state of the room that he is in, whatever type he asked for.
  if (desk.state == Desk::none || (desk.live && desk.live->isViewer())) {
    auto entrance = entrances().find(type.toInt());
    if (entrance == entrances().end()) throw Refusal{"比赛已经结束"};
    entrance->second(account);
    return std::nullopt;
  }
  if (hasRoomScreen(desk.fixture.type)) return as(Cmd::UPDATE_ROOM, roomUpdate(desk));
  return as(Cmd::MATCH_DATA, Value::list({desk.fixture.home.team, desk.fixture.away.team}));
}

Value leaveRoom(const Value&, Account& account) {
  Desk& desk = account.get<Desk>();
  // Rests on the order in which Desk declares its states: those after `searching` can't be left
  // this way.
  if (desk.state > Desk::searching) return false;
  desk.enter(Desk::none);
  return true;
}

Value saveLineup(const Value& asked, Account& account) {
  Desk& desk = account.get<Desk>();
  auto saved = asked.record<MatchTeamVO>();
  // During a match the change goes to the Live object, and a viewer's is turned down.
  if (saved && desk.state == Desk::playing) return !desk.live->isViewer() && desk.live->change(*saved);
  if (desk.state == Desk::none) return account.get<Progress>().isLearning();  // the scripted match has no room
  // takeLineup() stands last because it changes the side: it runs only with a saved team and in
  // the line-up state.
  if (!saved || desk.state != Desk::lineup || !takeLineup(account, desk.fixture.own(), *saved)) return false;
  account.push(Cmd::SAVE_MATCH_DATA, Value::list({desk.fixture.type, Value::list({1, true}), Value::list({2, true})}));
  return true;
}

const Answers roomAnswers{
    {Cmd::CMD_LOAD_MATCH_BASIS_STATE, [](const Value&, Account& account) { return account.get<Desk>().basis(); }},
    {Cmd::JOIN_ROOM, joinRoom},
    {Cmd::LEAVE_ROOM, leaveRoom},
    {Cmd::SAVE_MATCH_DATA, saveLineup},
    {Cmd::READY_FOR_MATCH, ready},
    {Cmd::LEAVE_ROOM_SYSTEM, takeOut},
    {Cmd::ALL_READY, allReady},
};
}  // namespace

// Every change of state cancels the step that was due and restarts the time that basis() reports.
void Desk::enter(State entered) {
  state = entered;
  since = now();
  next.reset();
}

Value Desk::basis() const {
  auto basis = make<MatchBasisInfoVO>();
  if (state == none) return basis;
  basis->matchState = state;
  basis->matchTypeId = fixture.type;
  // Before there is a Live object to ask, the id is told as lastId + 1.
  basis->matchId = static_cast<int>(live ? live->id() : lastId + 1);
  basis->statusLastTime = static_cast<int>((now() - since) / 1000);
  basis->maxViewerNum = mostViewers;
  if (!live) return basis;
  basis->isViewer = live->isViewer();
  basis->viewerType = basis->isViewer;
  basis->homeViewerNum = live->viewers(0);
  basis->awayViewerNum = live->viewers(1);
  return basis;
}

// A second entrance for the same type replaces the first.
Entrance::Entrance(int type, std::function<void(Account&)> enter) { entrances()[type] = std::move(enter); }

void open(Account& account, Room room) {
  Desk& desk = account.get<Desk>();
  auto type = MatchTypeStatic::getMatchType(room.type);
  // A type without a row counts as a cup, and so as a knockout.
  bool isCup = !type || MatchTypeVO::isCup(type->type) || type->type == MatchTypeVO::WORLD_CUP;
  // Ends the former match before the fixture that it was made from is overwritten.
  desk.live.reset();
  unsigned seed = static_cast<unsigned>(account.random() * 1e9);
  // The room's own wish goes first, then the scene's, then chance: an even seed plays at home, an
  // odd one away.
  int seat = room.seat.value_or(account.get<Wishes>().seat.value_or(seed % 2));
  desk.fixture = {
      .type = room.type, .seed = seed, .knockout = room.knockout || isCup, .isLesson = room.isLesson, .seat = seat};
  desk.fixture.own() = room.own ? *room.own : sideOf(account);
  desk.fixture.other() = room.opponent;
  // Also for a borrowed side: routineBonus() tells his team from the opponent's by this id.
  desk.fixture.own().team->roleId = account.role->id;
  desk.fixture.home.team->matchType = desk.fixture.away.team->matchType = room.type;
  desk.room = std::move(room);

  Room::Entry entry = desk.room.entry;
  if (entry == Room::kickOff) return kickOff(account);
  if (entry == Room::lineup) return beginLineup(account);
  if (entry == Room::searching && seat == 0) return search(account);  // the second to come finds the first one waiting
  desk.enter(Desk::paired);
  account.push(Cmd::UPDATE_ROOM, roomUpdate(desk));
  // fillRoom() will call onPaired, so it isn't called here.
  if (entry == Room::searching) return then(account, enterMs, fillRoom);
  if (desk.room.onPaired) desk.room.onPaired();
  then(account, pairedMs, beginLineup);
}

void stopSearching(Account& account) {
  Desk& desk = account.get<Desk>();
  // Makes a call at any other time do nothing. Entering `paired` then cancels the search timer, so
  // the opponent can't come twice.
  if (desk.state != Desk::searching) return;
  desk.enter(Desk::paired);
  account.push(Cmd::ADD_ROOM, Value::list({desk.fixture.type, memberOf(desk.fixture, 1 - desk.fixture.seat)}));
  fillRoom(account);
}
}  // namespace arena
