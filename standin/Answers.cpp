#include "standin/Answers.h"

#include <stdexcept>

namespace {
std::unordered_map<int, Answer>& all() {
  static std::unordered_map<int, Answer> answers;
  return answers;
}
}  // namespace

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
  return answer ? (*answer)("", account).value_or(otherwise) : otherwise;
}
