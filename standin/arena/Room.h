#pragma once
#include <algorithm>
#include <optional>

#include "standin/arena/Fixture.h"

// The door of all competitions: from the room through the line-up to the final whistle.
//
//   arena::open(account, {.type = 1010, .opponent = arena::sideOf(*club), .onEnd = [&account](const auto& result) {
//     arena::reward(account, result, {.experience = 40, .items = {{ItemVO::GOLD, 500}}});
//   }});
namespace arena {
// As the account sees it.
struct Result {
  int64_t matchId = 0;
  int goals = 0, conceded = 0;
  bool gaveUp = false;  // he left an all-star match, which is lost then

  bool won() const { return goals > conceded; }
  bool lost() const { return goals < conceded; }
  int stars() const { return std::clamp(goals - conceded, 0, 3); }
};

struct Room {
  enum Entry {
    paired,     // the room with both members, and the line-up soon after
    searching,  // the room with him alone; the opponent comes after `searchMs`, the line-up after a count-down
    lineup,     // the line-up at once, without a room: for cups
    kickOff,    // the match at once, with the standing line-up
  };
  int type = 0;  // a row of "matchInfo"
  Side opponent;
  Entry entry = paired;
  double searchMs = 4000;
  std::optional<Side> own;  // in place of his standing line-up; its `playerFormation` has the players dealt first
  bool knockout = false;    // cups and the world cup are so by themselves
  bool isLesson = false;    // see `Fixture`
  std::optional<int> seat;  // of the two in the room: 0 at home, 1 away; by chance
  std::function<void()> onPaired;  // the opponent has come
  std::function<void(const Result&)> onEnd;
};
void open(Account& account, Room room);  // in place of any room or match that he is in
void stopSearching(Account& account);    // the opponent comes now

// What a competition does when he asks to join a room of its type (1501) and isn't in one:
//   const arena::Entrance entrance{1000, [](Account& account) { arena::open(account, …); }};
struct Entrance {
  Entrance(int type, std::function<void(Account&)> enter);
};

// What a scene asks of all matches from now on: `account.get<arena::Wishes>()`.
struct Wishes {
  int frames = 2700;        // server frames, 15 a second
  unsigned seed = 0;        // 0: another one each time
  int weather = 0;          // 0: by the seed
  std::optional<int> seat;  // where the competition leaves it to chance
  // The first seed from `seed` on is taken whose match, left alone, has this outcome and this special frame.
  std::string result;  // "win", "draw", "loss"
  int with = 0;
};
}  // namespace arena
