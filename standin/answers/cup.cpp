/*
 * Takes one account through a knockout of four, driven by timers and by the ends of his matches.
 * signUp takes the fee and fills the account's Cup, admitNext adds members until the room is full,
 * beginDraw and turn show who sits where, and endDraw leads to his semi-final. settleSemiFinal
 * either finishes the cup or goes on through announceFinal to the final. The steps share the Cup,
 * whose status decides what a command may do; LastCup keeps the closing score after that.
 */
#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/DreamCup.h"
#include "model/table/ItemVO.h"
#include "model/table/JoinConditionLibInfo.h"
#include "model/table/MatchTypeVO.h"
#include "model/table/RewardLibInfo.h"
#include "standin/Answers.h"
#include "standin/People.h"
#include "standin/Tasks.h"
#include "standin/Titles.h"
#include "standin/answers/phrases.h"
#include "standin/arena/Reward.h"

// The dream cup: three others join his room within seconds, all draw their cards, and two rounds are played.
namespace answers::cup {
constexpr int ticket = 70000, richestCup = 3003;
constexpr double joinMs = 2500, turnMs = 1500, drawMs = 10'000, bracketMs = 12'000;
constexpr double otherSemiFinalMs = 10'000, finalMs = 12'000;

struct Cup {
  // The order matters as well as the numbers: exitRoom refuses whatever is greater than waiting.
  // resume sends the value itself, so playing goes out as 10.
  enum Status { none, waiting, drawing = 8, bracket = 9, playing };  // as a resume tells it
  Status status = none;
  Ref<MatchTypeVO> type;
  std::pair<int, int> fee;  // item and number
  int boundDiamonds = 0;    // of the fee
  CupMembers members;       // he is the first
  CupDraw draw;
  std::optional<CupScore> score;
  std::unique_ptr<Scope> steps;

  // Call this before setting the timers of the new status. It puts a new Scope in place of the old
  // one, and after ties each timer to the Scope it finds at that moment.
  void enter(Status entered) {
    status = entered;
    steps = std::make_unique<Scope>();
  }
  // Positions count from 1, seats from 0. Seats 0 and 1 meet in match 0, seats 2 and 3 in match 1,
  // so seat / 2 is his semi-final and seat % 2 his side in it. Seat 2, for example, plays match 1
  // as side 0.
  int seat() const { return members.at(0)->position - 1; }
  // Needs the positions from beginDraw and the seat of one of the others: neither lookup is
  // checked for a miss.
  const Person& personAt(int place) const {
    return *findPerson((*std::ranges::find(members, place + 1, &CupMemberDTO::position))->roleId);
  }
};

void after(Account& account, double ms, std::function<void(Account&)> step) {
  timers().after(ms, *account.get<Cup>().steps, [&account, step] { step(account); });
}

Ref<CupMemberDTO> memberOf(int64_t id, const std::string& name, const std::string& head, int title) {
  auto member = make<CupMemberDTO>();
  member->roleId = id;
  member->roleName = name;
  member->headImg = head;
  member->titleXmlId = title;
  return member;
}

Value scoreLine(const CupScore& score) {
  auto pair = [&](int match) { return Value::list({score.goals[match][0], score.goals[match][1]}); };
  return Value::list({pair(0), pair(1), pair(2), score.message, 0, score.nextMatchAt});
}

// The message stays in the score, so a line built from it later carries the same words. A score
// must exist, which note sees to.
void tellScore(Account& account, const std::string& message) {
  CupScore& score = *account.get<Cup>().score;
  score.message = message;
  account.push(Cmd::CUP_UPDATE_GOALS, scoreLine(score));
}

void playOtherSemiFinal(Account& account) {
  Cup& cup = account.get<Cup>();
  // The semi-final he isn't in: from seat 2 this is match 0, between seats 0 and 1.
  int other = 1 - cup.seat() / 2;
  auto [home, away] = arena::quickScore(cup.personAt(2 * other).power, cup.personAt(2 * other + 1).power,
                                        static_cast<unsigned>(account.random() * 1e9), true);
  cup.score->goals[other] = {home, away};
}

void play(Account& account, int opponentSeat, int side, void (*settle)(Account&, const arena::Result&)) {
  Cup& cup = account.get<Cup>();
  // From here until the match is settled, signUp and exitRoom both refuse.
  cup.enter(Cup::playing);
  arena::open(account, {.type = cup.type->id,
                        .opponent = arena::sideOf(cup.personAt(opponentSeat)),
                        .entry = arena::Room::lineup,
                        .seat = side,
                        .onEnd = [&account, settle](const arena::Result& result) { settle(account, result); }});
}

// Goals are stored by side, not from his point of view: a 3:1 win as side 1 is kept as {1, 3}.
void note(Cup& cup, int match, int ownSide, const arena::Result& result) {
  if (!cup.score) cup.score.emplace();
  cup.score->goals[match][ownSide] = result.goals;
  cup.score->goals[match][1 - ownSide] = result.conceded;
}

// Stands apart from Cup because the next signUp overwrites that one. Until a first cup has ended
// the value is null, and lastScore answers nothing.
struct LastCup {
  Value score;
};

void finish(Account& account, const arena::Result& result, std::pair<int, int> prize, const std::string& message) {
  // Only the status and the timers' scope change here. The score is still in the Cup for the lines
  // below, and he may sign up again.
  account.get<Cup>().enter(Cup::none);
  arena::reward(account, result, {.experience = result.won() ? 120 : 40, .items = {prize}});
  tellScore(account, message);
  // Comes after tellScore, so that the closing message is part of what is kept.
  account.get<LastCup>().score = scoreLine(*account.get<Cup>().score);
}

void settleFinal(Account& account, const arena::Result& result) {
  Cup& cup = account.get<Cup>();
  // In the final his side is the number of the semi-final he came from: seats 0 and 1 give side 0,
  // seats 2 and 3 side 1.
  note(cup, CupScore::finalMatch, cup.seat() / 2, result);
  if (!result.won()) return finish(account, result, {ItemVO::POINTS, 60}, "您获得了梦想杯亚军");
  account.get<Tasks>().advance(Tasks::records, Tasks::winCup);
  auto prize = RewardLibStatic::getInfoById(cup.type->winPriceLib);
  finish(account, result, {prize->itemId, prize->count}, "恭喜您夺得梦想杯冠军！");
  account.get<Titles>().win(Titles::dreamCup);  // after any other of that match: the last one is shown
}

void announceFinal(Account& account) {
  Cup& cup = account.get<Cup>();
  playOtherSemiFinal(account);
  // The time told to the client and the timer below use the same finalMs; if they differ, the
  // match won't begin when announced.
  cup.score->nextMatchAt = epochNow() + finalMs;
  tellScore(account, "");
  int opponent = cup.score->winner(1 - cup.seat() / 2);
  after(account, finalMs,
        [opponent, side = cup.seat() / 2](Account& finalist) { play(finalist, opponent, side, settleFinal); });
}

void settleSemiFinal(Account& account, const arena::Result& result) {
  Cup& cup = account.get<Cup>();
  note(cup, cup.seat() / 2, cup.seat() % 2, result);
  if (!result.won()) {
    // He is out, but the other match is still worked out first, since finish sends and keeps the
    // score as it then stands.
    playOtherSemiFinal(account);
    return finish(account, result, {ItemVO::POINTS, 20}, "很遗憾，您止步于半决赛");
  }
  cup.enter(Cup::bracket);
  tellScore(account, "恭喜您晋级决赛！");
  after(account, otherSemiFinalMs, announceFinal);
}

// Reached from turn once nobody is left to draw, or from the timer in beginDraw if somebody still
// is. seat ^ 1 is the neighbour within the pair: 2 gives 3, and 3 gives 2.
void endDraw(Account& account) {
  Cup& cup = account.get<Cup>();
  cup.enter(Cup::bracket);
  after(account, bracketMs, [seat = cup.seat()](Account& own) { play(own, seat ^ 1, seat % 2, settleSemiFinal); });
}

void turn(Account& account, int card, int64_t roleId) {
  CupDraw& draw = account.get<Cup>().draw;
  if (!draw.turn(card, roleId)) return;
  // The card told is the one that holds the role in the draw, not simply the one asked for.
  auto turned = std::ranges::find_if(draw.cards, [&](const auto& on) { return on && on->roleId == roleId; });
  account.push(Cmd::CUP_UPDATE_DRAW_POSITION, Value::list({static_cast<int>(turned - draw.cards.begin()), roleId}));
  if (draw.undrawn.empty()) endDraw(account);
}

void beginDraw(Account& account) {
  Cup& cup = account.get<Cup>();
  cup.enter(Cup::drawing);
  cup.draw = {.undrawn = cup.members};
  int first = static_cast<int>(account.random() * cupSeats);
  // One random offset seats all in their order of joining: with first = 2 the members get
  // positions 3, 4, 1 and 2. His semi-final is therefore against members[1] or members[3], and
  // members[2] can only wait in the final.
  for (int i = 0; i < cupSeats; i++) cup.members[i]->position = (first + i) % cupSeats + 1;
  account.push(Cmd::CUP_IN_DRAW_POSITION, listOf(cup.members));
  // The others turn after 3, 4.5 and 6 seconds, asking for cards 3, 2 and 1. He has until drawMs,
  // when the draw ends with or without him.
  for (int i = 1; i < cupSeats; i++)
    after(account, (i + 1) * turnMs, [i, id = cup.members[i]->roleId](Account& own) { turn(own, cupSeats - i, id); });
  after(account, drawMs, endDraw);
}

// Those who are about as strong as he is; a little stronger where there is much to win.
void admitNext(Account& account) {
  Cup& cup = account.get<Cup>();
  if (cup.members.size() == cupSeats) return beginDraw(account);
  std::vector<Person> near = people();
  // Multiplies before dividing to stay in whole numbers: a strength of 1000 looks for 1200 in the
  // richest cup and for 1000 elsewhere.
  int power = arena::sideOf(account).power * (cup.type->id == richestCup ? 6 : 5) / 5;
  std::ranges::stable_sort(near, {}, [&](const Person& person) { return std::abs(person.power - power); });
  // He counts as a member himself, so the sizes 1, 2 and 3 pick the nearest, second and third
  // nearest. The list is sorted afresh each time; equal strengths keep their order, so nobody
  // comes twice while the strengths stay as they are.
  const Person& person = near.at(cup.members.size() - 1);
  account.push(Cmd::CUP_MEMEBER_JOIN_ROOM,
               cup.members.emplace_back(memberOf(person.id, person.name, person.head, person.title)));
  if (cup.members.size() == 2) account.push(Cmd::CUP_ROOM_TALK_TO_CLIENT, Value::list({person.name + "：决赛见！"}));
  after(account, joinMs, admitNext);
}

void tellRoom(Account& account) {
  Cup& cup = account.get<Cup>();
  auto line = make<List>();
  line->push_back(cup.type->id);
  for (const auto& member : cup.members) line->push_back(member);
  account.push(Cmd::CUP_GET_WAIT_MEMEBER_LIST, line);
}

Value signUp(const Value& typeId, Account& account) {
  Cup& cup = account.get<Cup>();
  auto type = MatchTypeStatic::getMatchType(typeId.toInt());
  if (!type || type->type != MatchTypeVO::DREAM_CUP_FOUR_MATCH) throw Refusal{"不在开放时间"};
  if (cup.status != Cup::none) throw Refusal{"您已经在杯赛中"};
  auto cost = JoinConditionLibStatic::getInfoById(type->joinCostLib);
  bool hasTicket = type->id == MatchTypeVO::dreamCup && account.count(ticket) > 0;
  std::pair fee = hasTicket ? std::pair(+ticket, 1) : std::pair(cost->type, cost->count);
  const RoleVO& role = *account.role;
  // Read before and after pay to learn how much of the fee came out of bound diamonds. If a fee of
  // 100 took 30 of them, exitRoom gives back 70 of the fee's item and 30 bound.
  double bound = role.item1009;
  account.pay(fee.first, fee.second);
  // Assigning the whole Cup also drops the draw and the score of an earlier one.
  cup = {.type = type,
         .fee = fee,
         .boundDiamonds = static_cast<int>(bound - role.item1009),
         .members = {memberOf(role.id, role.roleName, role.headImg, role.titleXmlId)}};
  cup.enter(Cup::waiting);
  tellRoom(account);
  after(account, joinMs, admitNext);
  return type->id;
}

Value exitRoom(const Value&, Account& account) {
  Cup& cup = account.get<Cup>();
  if (cup.status > Cup::waiting) throw Refusal{"杯赛已经开始"};
  if (cup.status == Cup::waiting) {
    account.give(cup.fee.first, cup.fee.second - cup.boundDiamonds);
    account.give(ItemVO::BOUND_DIAMOND, cup.boundDiamonds);
  }
  cup.enter(Cup::none);
  return true;
}

std::optional<Value> turnOwn(const Value& card, Account& account) {
  if (account.get<Cup>().status == Cup::drawing) turn(account, card.toInt(), account.role->id);
  return std::nullopt;
}

// [phrase, typed]
Value talk(const Value& asked, Account& account) {
  return as(Cmd::CUP_ROOM_TALK_TO_CLIENT, Value::list({spokenLine(account, asked[0], asked[1])}));
}

// Those who are out of a cup may still hear of it.
std::optional<Value> lastScore(const Value&, Account& account) {
  const Value& score = account.get<LastCup>().score;
  return score.isNull() ? std::nullopt : std::optional(score);
}

// After a login, once his main screen is there.
Value resume(const Value&, Account& account) {
  constexpr double afterLoginMs = 2000;
  // The status is read when the step runs, not at the login, so he hears of the cup as it is by
  // then.
  account.later(afterLoginMs, [&account] {
    const Cup& cup = account.get<Cup>();
    if (cup.status == Cup::none) return;
    if (cup.status == Cup::waiting) return tellRoom(account);
    account.push(Cmd::CUP_MID_WAR_GET_DATA,
                 Value::list({cup.type->id, listOf(cup.members), static_cast<int>(cup.status)}));
    if (cup.score && cup.status == Cup::bracket) tellScore(account, "");
  });
  return {};
}

const Answers answers{
    {Cmd::CUP_SIGN_UP, signUp}, {Cmd::CUP_EXIT, exitRoom},           {Cmd::CUP_DRAW_POSITION, turnOwn},
    {Cmd::CUP_ROOM_TALK, talk}, {Cmd::CUP_MID_WAR_GET_DATA, resume}, {Cmd::CUP_UPDATE_GOALS, lastScore},
};
}  // namespace answers::cup
