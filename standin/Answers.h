#pragma once
#include <optional>

#include "base/Convert.h"
#include "standin/Account.h"

// What the game server answers to a command, from the data that was sent with it and the account that sent it; nothing
// is silence. A feature adds one file to this folder, and nobody needs to name it elsewhere:
//
//   namespace answers::seats {
//   struct Seats { int open = 6; };              what it remembers of an account, if anything
//
//   Value openSeat(const Value& asked, Account& account) {
//     account.pay(ItemVO::DIAMOND, 100);         "not enough" is sent by itself
//     account.get<Seats>().open++;
//     return seat(asked.toInt());                a record as it travels
//   }
//
//   const Answers answers{{Cmd::UNLOCK_BACKUP_POSITION, openSeat}};
//   }  // namespace answers::seats
//
// The tables are there as in the client: rows<ItemVO>(). Of rows that also hold what an account has, such as players,
// only the columns may be read: a client in the same process has the same objects.
using Answer = std::function<std::optional<Value>(const Value& asked, Account& account)>;

template <class T>
Value listOf(const std::vector<T>& items) {
  return Convert<std::vector<T>>::toValue(items);
}

// An answer that goes out under another command than it was asked with.
Value as(int command, Value data);

// Thrown by an answer: the user is told why, and may go on.
struct Refusal {
  std::string text;
  int command = 5001;  // how it is shown: see `Cmd::FAILED` and those after it
};

class Answers {
 public:
  Answers(std::initializer_list<std::pair<int, Answer>> answers);
  static const Answer* find(int command);

  // What would be answered to that command now, for messages that carry the same thing.
  static Value now(int command, Account& account, Value otherwise);
};

// What begins anew at the account's first request of a day:
//   const NewDay morning{[](Account& account) { account.get<Seats>() = {}; }};
struct NewDay {
  explicit NewDay(std::function<void(Account&)> begin);
  static void begin(Account& account);
};
