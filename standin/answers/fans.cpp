/*
 * Keeps one Wave for each account and moves it on only when he looks: visit starts the next once
 * endsAt has passed. answer steps through the quiz, while play opens a match whose end comes back
 * through settle. A finished quiz or a won challenge leaves a minute; a lost one gets the full
 * stay again and may be replayed.
 */
#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/TeamStatic.h"
#include "model/table/ItemVO.h"
#include "model/table/MatchTypeVO.h"
#include "model/table/PlayFansInfo.h"
#include "model/wire/PlayerFanVO.h"
#include "standin/Answers.h"
#include "standin/arena/Reward.h"

// The fans come in waves: a quiz, a challenge, a message. The next one comes a minute after he has dealt with this one.
namespace answers::fans {
enum GameType { message, quiz, challenge };
// Two meanings share each of the numbers 1 and 2, so check the type of the wave before reading its
// state.
enum State { fresh = 0, asking = 1, won = 1, answered = 2, lost = 2 };
constexpr int questionCount = 5, answerSeconds = 15;
constexpr double stayMs = 600'000, leaveMs = 60'000;

struct Wave {
  int type = message, state = fresh;
  // With endsAt at 0 the first visit already starts a new wave, and as message is followed by
  // quiz, that is a quiz.
  double endsAt = 0, askedAt = 0;
  std::vector<Ref<PlayFansInfo>> questions;
  int question = 0;  // from 1
};

void nextWave(Wave& wave, Account& account) {
  int type = (wave.type + 1) % 3;
  wave = {.type = type, .endsAt = now() + (type == message ? leaveMs : stayMs)};
  const auto& all = rows<PlayFansInfo>();
  size_t first = static_cast<size_t>(account.random() * all.size());
  // Steps of 7 that wrap around the table: with 100 rows and first = 90 the questions are rows 90,
  // 97, 4, 11 and 18.
  for (size_t i = 0; i < questionCount; i++) wave.questions.push_back(all[(first + 7 * i) % all.size()]);
}

Value describe(const Wave& wave) {
  auto fans = make<PlayerFanVO>();
  fans->leftFreshTime = std::max(0.0, std::ceil((wave.endsAt - now()) / 1000));
  fans->gameType = wave.type;
  fans->currState = wave.state;
  if (wave.type == message) fans->gameData = "教练辛苦了！不管输赢，我们都会在看台上为球队加油！";
  if (wave.type != quiz) return fans;
  for (const auto& question : wave.questions)
    fans->gameData += (fans->gameData.empty() ? "" : ";") + std::to_string(question->id);
  fans->currQuestionIndex = wave.question;
  fans->questionLeftTime = std::max(0, answerSeconds - static_cast<int>((now() - wave.askedAt) / 1000));
  return fans;
}

Value visit(const Value&, Account& account) {
  Wave& wave = account.get<Wave>();
  if (now() >= wave.endsAt) nextWave(wave, account);
  return describe(wave);
}

// [question, answer]; question 0 begins the quiz
Value answer(const Value& asked, Account& account) {
  Wave& wave = account.get<Wave>();
  // The number must be that of the current question. As it goes up with each answer, one sent
  // twice brings no second reward, just the present state.
  if (wave.type != quiz || wave.state == answered || asked[0].toInt() != wave.question) return describe(wave);
  if (wave.question && asked[1].toInt() == wave.questions[wave.question - 1]->answer) account.give(ItemVO::GOLD, 1000);
  wave.askedAt = now();
  // The answer to question 5 raises the number to 6, which ends the quiz.
  wave.state = ++wave.question > questionCount ? answered : asking;
  if (wave.state == answered) wave.endsAt = now() + leaveMs;
  return describe(wave);
}

void settle(Account& account, const arena::Result& result) {
  Wave& wave = account.get<Wave>();
  wave.state = result.won() ? won : lost;
  wave.endsAt = now() + (result.won() ? leaveMs : stayMs);
  if (result.won())
    arena::reward(account, result,
                  {.experience = 30, .items = {{ItemVO::GOLD, 5000}, {ItemVO::POINTS, 20}}, .atOnce = true});
}

std::optional<Value> play(const Value&, Account& account) {
  const Wave& wave = account.get<Wave>();
  if (wave.type != challenge || wave.state == won) throw Refusal{"球迷已经离开了"};
  // Three quarters of his own strength: 1000 meets 750.
  arena::Side amateurs = arena::sideOfNation(TeamStatic::showTeams().back()->id, arena::sideOf(account).power * 3 / 4);
  amateurs.manager = "球迷联队";
  arena::open(account, {.type = MatchTypeVO::fanMatch,
                        .opponent = amateurs,
                        .onEnd = [&account](const arena::Result& result) { settle(account, result); }});
  return std::nullopt;
}

const Answers answers{
    {Cmd::PLAYER_FAN_GET_MY_PLAYER_FAN, visit},
    {Cmd::PLAYER_FAN_SEND_ANSWER, answer},
    {Cmd::PLAYER_FAN_START_PLAYER_FAN, play},
};
}  // namespace answers::fans
