/*
 * Keeps one process-wide table from command to answering function, and one list of what runs at a
 * new day. Both are filled by objects constructed at start-up; `find` and `NewDay::begin` read
 * them.
 */
#include "standin/Answers.h"

#include <stdexcept>

#include "model/wire/MsgPacket.h"

namespace {
std::unordered_map<int, Answer>& all() {
  // Made at first use, so it exists whichever source file's objects are constructed first.
  static std::unordered_map<int, Answer> answers;
  return answers;
}

std::vector<std::function<void(Account&)>>& mornings() {
  static std::vector<std::function<void(Account&)>> all;
  return all;
}
}  // namespace

Value as(int command, Value data) {
  auto packet = make<MsgPacket>();
  packet->commandId = command;
  packet->data = std::move(data);
  return packet;
}

Answers::Answers(std::initializer_list<std::pair<int, Answer>> answers) {
  for (const auto& [command, answer] : answers)
    if (!all().emplace(command, answer).second)
      throw std::logic_error("two features answer " + std::to_string(command));
}

const Answer* Answers::find(int command) {
  auto found = all().find(command);
  return found == all().end() ? nullptr : &found->second;
}

Value Answers::now(int command, Account& account, Value otherwise) {
  const Answer* answer = find(command);
  // The answer really runs, with all it changes in the account; `otherwise` also replaces its
  // silence.
  return answer ? (*answer)("", account).value_or(otherwise) : otherwise;
}

NewDay::NewDay(std::function<void(Account&)> begin) { mornings().push_back(std::move(begin)); }

void NewDay::begin(Account& account) {
  for (const auto& morning : mornings()) morning(account);
}
