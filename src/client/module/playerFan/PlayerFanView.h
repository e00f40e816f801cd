#pragma once
#include "model/wire/PlayerFanVO.h"
#include "runtime/BaseView.h"

// A fan and what he has come for: a message, a quiz or a challenge.
class PlayerFanView : public BaseView {
 public:
  explicit PlayerFanView(BaseMediator& mediator);

 private:
  void showFans();
  void showQuiz(const PlayerFanVO& fans);
  void showChallenge(const PlayerFanVO& fans);
  void say(const std::string& title, const std::string& speech, const std::string& hint);
  void offer(const std::string& label, std::function<void()> action = {});  // without an action it leads back
  void showMode(bool asking);
  void ask(const PlayerFanVO& fans);
  void choose(int answer);
  void sendAnswer(int question, int answer);
  void challenge();
  void restButton();
  void countToNextWave(double seconds);
  Ref<Container> answerRow(int answer) const;

  const Ref<Container> panel_;
  const Ref<Button> button_;
  std::function<void()> action_;
  int chosen_ = 0;  // from 1
  TimerId answerClock_ = 0, waveClock_ = 0, rest_ = 0;
};
