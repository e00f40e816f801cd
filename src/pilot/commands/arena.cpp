// The stand-in's matches, without the way through a competition.
#include "model/Cmd.h"
#include "model/table/ItemVO.h"
#include "pilot/Commands.h"
#include "standin/People.h"
#include "standin/arena/Reward.h"

namespace {
// cards adds cards to the prize; dealt is passed on to his own team as playerFormation. Both
// matter to openMatch() alone.
struct MatchRequest {
  Account& account;
  int type = 1010;
  bool cards = false, dealt = false;
};

// Besides reading the options it stores the wishes with the account, which is all that "match
// next" does. It fails if nobody is logged in, since there would be no account to hold them.
MatchRequest readMatchRequest(Scene& scene, Arguments& arguments) {
  Account* account = scene.world().standIn().playing();
  if (!account) fail("nobody is logged in");
  MatchRequest request{*account};
  arena::Wishes wishes;
  int seed = 1, away = 0;
  // The pointers lead to locals of this function and are used only until it returns.
  const std::map<std::string, int*> numbers{{"frames", &wishes.frames},
                                            {"weather", &wishes.weather},
                                            {"with", &wishes.with},
                                            {"seed", &seed},
                                            {"away", &away},
                                            {"type", &request.type}};
  while (!arguments.empty()) {
    std::string option = arguments.word(), name = option.substr(0, option.find('='));
    // "seed=5" gives "seed" and "5". A bare "cards" has no "=", so the start is held at the end of
    // the text, where substr still answers an empty string instead of throwing; an empty value
    // isn't "0", so it switches the option on.
    std::string value = option.substr(std::min(name.size() + 1, option.size()));
    if (numbers.contains(name))
      *numbers.at(name) = Arguments(value).integer();
    else if (name == "result" && (value == "win" || value == "draw" || value == "loss"))
      wishes.result = value;
    else if (name == "cards")
      request.cards = value != "0";
    else if (name == "dealt")
      request.dealt = value != "0";
    else
      fail("no match has '{}'", option);
  }
  if (wishes.frames < 60) fail("a match has 60 frames at least");
  wishes.seed = seed;
  wishes.seat = away;
  // The whole set is replaced. Options left out fall back to their defaults, such as seed 1 and
  // seat 0, and don't linger from an earlier line.
  account->get<arena::Wishes>() = wishes;
  return request;
}

void openMatch(Scene& scene, Arguments& arguments, arena::Room::Entry entry) {
  MatchRequest request = readMatchRequest(scene, arguments);
  Account& account = request.account;
  // The prize is the same whatever the result here; arena::reward() gets both.
  arena::Prize prize{.experience = 40, .items = {{ItemVO::GOLD, 300}}};
  if (request.cards) prize.cards = {{ItemVO::GOLD, 800}, {50033, 2}, {60032, 3}, {75001, 10}};
  arena::Side opponent = arena::sideOf(people().front());
  arena::Side own = arena::sideOf(account);
  own.team->playerFormation = request.dealt;
  // The opponent is slightly weaker: 950 against 1000.
  opponent.power = own.power * 95 / 100;
  // onEnd can be called after this function has returned, so the prize is copied into it. The
  // account is held by reference and has to live until the match ends.
  arena::open(account, {.type = request.type,
                        .opponent = opponent,
                        .entry = entry,
                        .own = own,
                        .onEnd = [&account, prize](const auto& result) { arena::reward(account, result, prize); }});
  scene.world().run(0.1);
}

// Needs at least two people. The first of them is also the opponent in openMatch().
arena::Fixture othersMatch(int type) { return {type, arena::sideOf(people()[0]), arena::sideOf(people()[1])}; }

// "match live" and "match room" differ only in the entry that they hand to openMatch().
const Commands arenaCommands{
    {"match next",
     "[frames=2700] [seed=1] [result=win|draw|loss] [with=SPECIAL_FRAME] [weather=1] [away=1]: how matches go from now "
     "on",
     [](Scene& scene, Arguments& arguments) { readMatchRequest(scene, arguments); }},
    {"match live", "[the same] [type=1010] [cards=1]: a match of his begins at once",
     [](Scene& scene, Arguments& arguments) { openMatch(scene, arguments, arena::Room::kickOff); }},
    {"match room", "[the same] [dealt=1]: with its room and the line-up first",
     [](Scene& scene, Arguments& arguments) { openMatch(scene, arguments, arena::Room::paired); }},
    {"match recorded", "[the same]: he is shown a recording of two others",
     [](Scene& scene, Arguments& arguments) {
       // The other options act through the wishes that are now with the account; only the type is
       // passed on.
       MatchRequest request = readMatchRequest(scene, arguments);
       arena::showRecording(request.account, othersMatch(request.type));
       scene.world().run(0.1);
     }},
    {"match watch", "[the same]: he joins their running match",
     [](Scene& scene, Arguments& arguments) {
       MatchRequest request = readMatchRequest(scene, arguments);
       // What arena::watch() answers is sent to him under the command for watching, without a
       // request from the client.
       request.account.push(Cmd::MATCH_WATCHING_FRIEND_MATCH, arena::watch(request.account, othersMatch(request.type)));
       scene.world().run(0.1);
     }},
};
}  // namespace
