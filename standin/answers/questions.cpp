#include "model/Cmd.h"
#include "standin/Answers.h"
#include "standin/arena/Desk.h"

// What a league match asks its spectators: which side will have more of something. A question's id is the position of
// that row in the match's statistics.
namespace answers::questions {
struct Guesses {
  int64_t matchId = 0;
  std::map<int, Value> byQuestion;  // 1 home, 0 neither, -1 away; null while he hasn't said
};

arena::Recording watched(Account& account) {
  const arena::Desk& desk = account.get<arena::Desk>();
  return desk.live ? arena::Recording{.id = desk.live->id(), .statistics = desk.live->statistics()} : desk.video;
}

std::map<int, Value>& guessesOf(Account& account) {
  Guesses& guesses = account.get<Guesses>();
  if (guesses.matchId != watched(account).id) guesses = {watched(account).id, {}};
  return guesses.byQuestion;
}

Value ask(const Value& position, Account& account) {
  const auto statistics = watched(account).statistics;
  if (statistics.empty()) throw Refusal{"比赛已经结束"};
  int id = std::clamp<int>(position.toInt(), 0, std::ssize(statistics) - 1);
  guessesOf(account).try_emplace(id);
  const auto& [subject, home, away] = statistics[id];
  return Value::list({id, subject});
}

// [question, guess]
std::optional<Value> guess(const Value& said, Account& account) {
  auto& guesses = guessesOf(account);
  if (auto asked = guesses.find(said[0].toInt()); asked != guesses.end()) asked->second = said[1];
  return std::nullopt;
}

// Rows of [subject, outcome, his guess]
Value outcomes(const Value&, Account& account) {
  auto rows = make<List>();
  const auto statistics = watched(account).statistics;
  for (const auto& [id, guessed] : guessesOf(account)) {
    const auto& [subject, home, away] = statistics[id];
    rows->push_back(Value::list({subject, std::clamp(std::stoi(home) - std::stoi(away), -1, 1), guessed}));
  }
  return rows;
}

const Answers answers{{Cmd::GET_QUESTION, ask}, {Cmd::ANSWER_QUESTION, guess}, {Cmd::QUESTION_LIST, outcomes}};
}  // namespace answers::questions
