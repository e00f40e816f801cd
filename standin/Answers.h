#pragma once
#include <optional>

#include "standin/Account.h"

// What the game server answers to a command, from the data that was sent with it and the account that sent it; nothing
// is silence. A feature adds one file to this folder:
//
//   static const Answers rank{
//       {1901, [](const Value&, Account&) { return Value::list({board(1, "等级")}); }},
//       {1902, [](const Value& asked, Account& account) { return boardOf(asked[0].toInt(), account); }},
//   };
using Answer = std::function<std::optional<Value>(const Value& asked, Account& account)>;

class Answers {
 public:
  Answers(std::initializer_list<std::pair<int, Answer>> answers);
  static const Answer* find(int command);

  // What would be answered to that command now, for messages that carry the same thing.
  static Value now(int command, Account& account, Value otherwise);
};
