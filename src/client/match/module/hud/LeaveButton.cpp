/*
 * Lets the user out of a match. A replay or recording is skipped at once through isSkip and the
 * skipping callback. A live match must have begun, and may need a question first; then skip asks
 * the server, or sets isSkip if the rewards are already there.
 */
#include "match/module/hud/LeaveButton.h"

#include "model/Cmd.h"
#include "model/table/MatchTypeVO.h"
#include "quick/ShowAlertMessage.h"
#include "quick/prompts.h"
#include "quick/waiting.h"
#include "runtime/Module.h"
#include "utils/texts.h"

namespace match {
namespace {
constexpr const char* endLabel = "结 束";
}

LeaveButton::LeaveButton(Ref<Button> button, MatchSession& session, std::function<void()> skipping)
    : matchOverBtn(std::move(button)), session_(session) {
  // For an opponent who left before this button was built; onOtherSkip handles one who leaves
  // later.
  if (session.opponentLeft) matchOverBtn->setText(endLabel);
  matchOverBtn->on(Event::triggered, matchOverBtn->scope(), [this, skipping](Event&) {
    int mode = session_.playback.mode();
    if (mode == Const::MATCH_Live) return leaveLive();
    if (mode != Const::MATCH_Replay && mode != Const::MATCH_Record) return;
    session_.playback.isSkip = true;
    skipping();
  });
}

void LeaveButton::leaveLive() {
  if (!session_.playback.isPlay) return Quick::openPrompt("比赛暂未开始，不能跳过！");
  // Comes before the questions: once rewarded, skip sends nothing, so there is nothing to confirm.
  if (session_.isRewarded) return skip();
  if (session_.header().matchType == MatchTypeVO::ALLSTARTS_MATCH && session_.side()) return askToGiveUp();
  if (!session_.header().showGuess()) return skip(100'000);
  // Here a yes opens the league's module and does not call skip.
  ShowAlertMessage::onShow(
      Quick::getLanguage(21001),
      {.ok = {matchOverBtn->scope(), [] { Module::OpenModule("LeagueModule"); }}, .title = "跳过比赛"});
  // Held weakly, so a closed dialog isn't kept alive from here.
  question_ = ShowAlertMessage::current()->ui();
}

void LeaveButton::askToGiveUp() {
  // Someone who gives up waits 10 seconds at most, against 100 for the skip without a question.
  auto giveUp = [this] { skip(10'000); };
  ShowAlertMessage::onShow(session_.opponentLeft
                               ? "您的对手已经提前放弃了比赛，您选择离开系统将托管计算剩下的比赛流程，是否结束比赛？"
                               : "你确定要放弃本场比赛么？放弃比赛将视为失败，无任何比赛收益！……",
                           {.ok = {matchOverBtn->scope(), giveUp},
                            .btnOk = session_.opponentLeft ? "确定结束" : "确定离开",
                            .btnCancel = "继续比赛",
                            .title = "离开比赛"});
  question_ = ShowAlertMessage::current()->ui();
}

void LeaveButton::withdrawQuestion() const { ShowAlertMessage::hide(question_.lock()); }

// The default time-out goes with the rewarded case, which returns before it would be used.
void LeaveButton::skip(double timeOutMs) const {
  if (session_.isRewarded) {  // while he was being asked, too
    session_.playback.isSkip = true;
    return;
  }
  the<GameSocket>().sendData(Cmd::SKIP_MATCH, session_.header().matchId);
  Quick::showWaiting(true, "random", timeOutMs);
}

void LeaveButton::onOtherSkip() {
  matchOverBtn->setText(endLabel);
  Quick::openPrompt("您的对手已经放弃了比赛，提前离开了，您目前可以随时结束比赛！");
}

}  // namespace match
