/*
 * Shows a message, a quiz or a challenge in one panel. Each GET_MY_PLAYER_FAN notification runs
 * showFans, which picks the scene by game type and state; the scenes fill the panel through say or
 * ask and give the one button its task through offer. Taps go out through sendAnswer or challenge,
 * which both rest the button. Timers are shared between the scenes: answerClock_ for the question,
 * waveClock_ for the next wave, rest_ for the button. The reward of a fan match is announced on
 * opening and when the challenge shows as won.
 */
#include "module/playerFan/PlayerFanView.h"

#include "base/Text.h"
#include "layout/LayoutPack.h"
#include "model/CurrentMatch.h"
#include "model/table/PlayFansInfo.h"
#include "module/playerFan/PlayerFanProxy.h"
#include "quick/pictures.h"
#include "quick/rewardTips.h"
#include "utils/Log.h"
#include "utils/format.h"

namespace {
constexpr int answerCount = 4, portraitCount = 30;

void announceMatchReward() {
  CurrentMatch& match = the<CurrentMatch>();
  if (!match.matchType || match.matchType->type != MatchTypeVO::PLAYER_FAN_MATCH) return;  // it may be another match's
  // Taking the reward out of the shared match means that a second call finds null and doesn't show
  // it twice.
  auto reward = std::exchange(match.rewardVO, nullptr);
  if (!reward) return;
  Quick::logs("当前获得的比赛奖励:RewardVO");
  for (const auto& item : reward->rewardItems) Quick::AddRewardTip(item->itemId, item->num);
  match.startAnew(nullptr);
}
}  // namespace

PlayerFanView::PlayerFanView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_playerFan_ui")),
      panel_(ui()->child<Container>("qiumiTipSpr")),
      button_(panel_->child<Button>("sureBtn")) {
  // For a random value from 0 up to 1 the truncated product is 0 to 29, and the names start at 1:
  // 0.5 gives 15, hence img_fan_16.
  std::string portrait =
      "img_fan_" + std::to_string(1 + static_cast<int>(EventLoop::current().random() * portraitCount));
  Quick::logs("charaterImg：" + portrait);
  Quick::showPicture(ui()->child<Image>("charaterImg"), {"GuideImage", portrait});
  panel_->child<TextField>("dialogueTf")->shrink = true;

  for (int answer = 1; answer <= answerCount; answer++) {
    Triggered::on(*answerRow(answer));
    answerRow(answer)->on(Event::triggered, scope(), [this, answer](Event&) { choose(answer); });
  }
  button_->on(Event::triggered, scope(), [this, &mediator](Event&) { action_ ? action_() : mediator.back(); });
  showMode(false);
  announceMatchReward();  // their answer may speak of the next wave already
  hear(PlayerFanProxy::GET_MY_PLAYER_FAN, &PlayerFanView::showFans);
  // The proxy may have had its data before this view began to listen, so what is there is drawn at
  // once.
  if (mediator.proxy()->isReady) showFans();
}

Ref<Container> PlayerFanView::answerRow(int answer) const {
  return panel_->child<Container>("answerSprContainer")->child<Container>("answerSpr" + std::to_string(answer));
}

void PlayerFanView::showFans() {
  enum GameType { message, quiz };
  const PlayerFanVO& fans = *mediator()->proxy<PlayerFanProxy>().playerFanVO;
  if (fans.gameType == message) {
    say("球迷赛", fans.gameData, "");
    return offer("确定");
  }
  countToNextWave(fans.leftFreshTime);
  fans.gameType == quiz ? showQuiz(fans) : showChallenge(fans);
}

void PlayerFanView::showQuiz(const PlayerFanVO& fans) {
  enum State { notStarted, asking };
  // News has come, so the button needn't sit out the rest that sendAnswer began.
  timers().cancel(rest_);
  button_->setEnabled(true);
  if (fans.currState == asking) return ask(fans);
  if (fans.currState == notStarted) {
    say("球迷", "那个谁谁谁谁教练！你好，我们球迷有几个问题，能否请你为我们解答一下？",
        "（每答对一题即可随机获得球迷的丰厚回报）");
    // Question 0 with answer 0 asks for the quiz to begin; real questions count from 1.
    return offer("回答问题", [this] { sendAnswer(0, 0); });
  }
  say("球迷", "那个谁谁谁谁教练；非常感谢你的解答，大家受益匪浅，真的是涨知识了!",
      "（你已经回答过了，等下一波球迷吧！）");
  offer("下次再来");
}

void PlayerFanView::showChallenge(const PlayerFanVO& fans) {
  enum State { notPlayed = 0, lost = 2 };
  // Any state but 0 and 2 counts as won.
  if (fans.currState != notPlayed && fans.currState != lost) {
    say("球迷", "太强大了；您让大家感受到了职业足球真正的魅力！！", "（你已经战胜了当前的球迷球队）");
    offer("下次再来");
    return announceMatchReward();
  }
  bool again = fans.currState == lost;
  say("球迷",
      again ? "那个谁谁谁谁教练；非常感谢你接受我们的切磋，恩……您的球队实力有待提高啊……"
            : "那个谁谁谁谁教练；我们球迷组织了一支球队，能和你的球队切磋学习一下么？",
      "（战胜球迷球队，即可随机获得球迷的丰厚回报！）");
  offer(again ? "继续挑战" : "开始挑战", [this] { challenge(); });
}

void PlayerFanView::say(const std::string& title, const std::string& speech, const std::string& hint) {
  // A question's countdown still running would otherwise send an answer from behind the new text.
  timers().cancel(answerClock_);
  showMode(false);
  panel_->child<TextField>("tipTitleTf")->text = title;
  panel_->child<TextField>("dialogueTf")->text = speech;
  panel_->child<TextField>("dialogueTipTf")->text = hint;
}

void PlayerFanView::offer(const std::string& label, std::function<void()> action) {
  button_->setText(label);
  action_ = std::move(action);
}

void PlayerFanView::showMode(bool asking) {
  for (const char* part : {"dialogueTf", "dialogueTipTf"}) panel_->child<Node>(part)->visible = !asking;
  for (const char* part : {"currQuestionSTimeTf", "currQuestionIndexTf", "questionTitleTf", "answerSprContainer"})
    panel_->child<Node>(part)->visible = asking;
}

void PlayerFanView::ask(const PlayerFanVO& fans) {
  const int index = fans.currQuestionIndex;
  auto ids = text::split(fans.gameData, ";");
  // The index counts from 1: with the ids "12;7;30" and index 2 the question is 7. An index
  // outside the list, or an unknown id, leaves the texts as they were.
  if (index < 1 || index > std::ssize(ids)) return;
  auto question = PlayFansStatic::getPlayFansInfoById(number::toInt(ids[index - 1]));
  if (!question) return;

  showMode(true);
  panel_->child<TextField>("tipTitleTf")->text = "第 " + std::to_string(index) + " 题";
  panel_->child<TextField>("currQuestionIndexTf")->text = "(" + std::to_string(index) + "/5)";
  panel_->child<TextField>("questionTitleTf")->text = question->tite;
  int answer = 0;
  for (const std::string& content : {question->contentA, question->contentB, question->contentC, question->contentD}) {
    auto row = answerRow(++answer);
    row->visible = !content.empty() && content != " ";
    row->child<TextField>("answerTf")->text = text::replaceFirst(content, "\n", "");
  }
  // 0 clears the marks of the previous question, and is what goes out if nothing is chosen in
  // time.
  choose(0);
  Engine::current().stage->ignoreSecondTap();  // the same button answers each question
  offer("确定", [this, index] { sendAnswer(index, chosen_); });

  // The time is shown first and then lowered: with 2 left it shows 2, 1, 0 and sends at 0. The
  // timer copies tick after the first call, so it goes on with 1 and doesn't repeat the 2. With no
  // time left the first call sends at once and no timer starts.
  auto tick = [this, index, left = std::max(0, fans.questionLeftTime)]() mutable {
    panel_->child<TextField>("currQuestionSTimeTf")->text = "倒计时：" + std::to_string(left);
    if (left-- == 0) sendAnswer(index, chosen_);
  };
  timers().cancel(answerClock_);
  tick();
  if (fans.questionLeftTime > 0) answerClock_ = timers().every(1000, scope(), tick);
}

void PlayerFanView::choose(int answer) {
  chosen_ = answer;
  for (int each = 1; each <= answerCount; each++)
    answerRow(each)->child<Node>("answerCheckedImg")->visible = each == answer;
}

void PlayerFanView::sendAnswer(int question, int answer) {
  timers().cancel(answerClock_);
  restButton();
  mediator()->sendData(Cmd::PLAYER_FAN_SEND_ANSWER, Value::list({question, answer}));
}

void PlayerFanView::challenge() {
  the<CurrentMatch>().matchType = MatchTypeStatic::getMatchType(MatchTypeVO::fanMatch);
  restButton();
  mediator()->sendData(Cmd::PLAYER_FAN_START_PLAYER_FAN);
}

// These requests don't lock the screen, and may go unanswered.
void PlayerFanView::restButton() {
  constexpr double restMs = 5000;
  button_->setEnabled(false);
  // An older rest would enable the button too early: with rests begun at 0 and 3 seconds it must
  // wake at 8, not at 5.
  timers().cancel(rest_);
  rest_ = timers().after(restMs, scope(), [this] { button_->setEnabled(true); });
}

void PlayerFanView::countToNextWave(double seconds) {
  // The cap keeps the conversion within an int. From 2 it shows 2, 1, 0 and then stays at 0 until
  // the next call replaces the clock.
  auto tick = [this, left = seconds > 0 ? static_cast<int>(std::min(seconds, 1e9)) : 0]() mutable {
    ui()->child<TextField>("nextFreshTimeTf")->text = StringUtil::formatTimes(left);
    left = std::max(0, left - 1);
  };
  tick();
  timers().cancel(waveClock_);
  waveClock_ = timers().every(1000, scope(), tick);
}
