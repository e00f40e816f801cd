/*
 * Answers what the server sends outside any screen's own requests, and hands over what had to wait
 * for the main screen. A refusal or message first goes through `take`, which ends the waiting, and
 * is then shown as a dialog or a passing prompt. News about titles may come at a bad moment, so it
 * is parked in `News`; `onMainScreen` picks it up, clears it and shows it together with a level
 * gained.
 */
#include "module/share/ShareProxy.h"

#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "model/Manager.h"
#include "model/News.h"
#include "model/Phrases.h"
#include "model/notifications.h"
#include "model/refusal.h"
#include "quick/Alert.h"
#include "quick/ShowAlertMessage.h"
#include "quick/arrivals.h"
#include "quick/details.h"
#include "quick/guide.h"
#include "quick/prompts.h"
#include "quick/waiting.h"
#include "runtime/Module.h"
#include "sdk/AnalyticsSDK.h"
#include "utils/Log.h"

namespace {
// Whatever the user was waiting for, this is the answer.
void take(int command, const std::string& text = "") {
  // Both indicators go before any dialog or prompt appears, so the user can answer it; the
  // notification then tells other listeners that their request got no result.
  Quick::hideWaiting();
  Quick::hideBusy();
  if (!text.empty()) Quick::logs("!!!系统提示消息" + std::to_string(command) + ": " + text);
  Module::SendNotification(NativeEvent::SERVER_REFUSED);
}
}  // namespace

std::vector<SocketInterest> ShareProxy::listSocketInterests() {
  return {{Cmd::CMD_COMMAND_REFUSED, handler<&ShareProxy::onRefused>(this)},
          {Cmd::FAILED, handler<&ShareProxy::onFailed>(this)},
          {Cmd::SYSTEM_MSG_AUTO_DISAPPEAR, handler<&ShareProxy::onPrompt>(this)},
          {Cmd::SYSTEM_MSG, handler<&ShareProxy::onSystemPrompt>(this)},
          {Cmd::SYSTEM_MSG_YESORNO, handler<&ShareProxy::onQuestion>(this)},
          {Cmd::DIAMOND_NOT_ENOUGH, handler<&ShareProxy::onNoDiamonds>(this)},
          {Cmd::ENTER_SERVER, handler<&ShareProxy::onServerEntered>(this)},
          {Cmd::GET_ROLE_MATCHTALK_LIST, handler<&ShareProxy::onPhrases>(this)},
          {Cmd::UPDATE_ROLE_MATCH_TALK, handler<&ShareProxy::onPhrase>(this)},
          {Cmd::ACTIVATE_TITLE, handler<&ShareProxy::onTitleUsed>(this)},
          {Cmd::TITLE_OUTTIME_MSG, handler<&ShareProxy::onTitleRunsOut>(this)},
          {Cmd::GET_NEW_TITLE_NOTICE, handler<&ShareProxy::onNewTitle>(this)}};
}

std::vector<NotificationInterest> ShareProxy::listNotificationInterests() {
  return {{NativeEvent::MAINSCREEN_OPENED, this, &ShareProxy::onMainScreen}};
}

void ShareProxy::onRefused() {
  the<GameSocket>().clearSequence();
  Module::SendNotification(NativeEvent::SERVER_REFUSED);
  auto leave = [] {
    if (the<Dynamic>().isLogin) Module::OpenModule("MainScreenModule");  // there is none without a manager
  };
  Alert::AlertNative("操作失败", {.style = Dialog::YES, .ok = {scope_, leave}});
}

void ShareProxy::onFailed(const std::string& text) {
  take(Cmd::FAILED, text);
  ShowAlertMessage::onShow(text, {.style = Dialog::YES});
}

void ShareProxy::onPrompt(const std::string& text) {
  take(Cmd::SYSTEM_MSG_AUTO_DISAPPEAR, text);
  Quick::openPrompt(text);
}

void ShareProxy::onSystemPrompt(const std::string& text) {
  take(Cmd::SYSTEM_MSG, text);
  Module::EnabledUI();
  Quick::openPrompt(text);
  // Matched against the server's exact wording, so if either text changes, the guide goes on after
  // this refusal.
  if (text == "目标服务器不在线，请稍后重试。。。") Quick::endGuide();
}

void ShareProxy::onQuestion(const std::string& text) {
  take(Cmd::SYSTEM_MSG_YESORNO, text);
  ShowAlertMessage::onShow(text);
}

void ShareProxy::onNoDiamonds() {
  take(Cmd::DIAMOND_NOT_ENOUGH);
  ShowAlertMessage::onShow("钻石不足！");
}

void ShareProxy::onServerEntered() { Quick::hideWaiting(); }

void ShareProxy::onPhrases(std::vector<Ref<RoleMatchTalkVO>> phrases) {
  // Entries that came as null go before the list is stored, so readers of `Phrases` meet none.
  std::erase(phrases, nullptr);
  the<Phrases>().list = std::move(phrases);
}

void ShareProxy::onPhrase(const RoleMatchTalkVO& phrase) {
  Quick::hideWaiting();
  the<Phrases>().update(phrase);
}

void ShareProxy::onTitleUsed(int titleId) {
  if (auto& role = Quick::roleVO()) role->titleXmlId = titleId;
}

void ShareProxy::onTitleRunsOut(int left) {
  // Only kept here; `onMainScreen` shows it. With 3 left the title is about to run out, with 0 it
  // has already been replaced. A later message overwrites one not yet shown.
  the<News>().titleOutTimeMsg = left > 0 ? "您使用的称号即将失效" : "您使用的称号已经失效, 系统已用最高称号自动替换";
}

void ShareProxy::onNewTitle(int titleId) {
  constexpr int firstTitle = 1000;  // everybody has it from the start
  if (titleId == firstTitle) return;
  // During a match, or while `News` lets nothing arrive, the title is parked. There is one place
  // for it, so a second title replaces the first.
  if (the<Dynamic>().inMatch || !the<News>().mayArrive)
    the<News>().newTitleXmlId = titleId;
  else
    Quick::showGetNewTitleUi(titleId);
}

void ShareProxy::onMainScreen() {
  News& news = the<News>();
  // Emptied in the same step as it is read, so the next return to the main screen doesn't show it
  // again.
  if (std::string text = std::exchange(news.titleOutTimeMsg, ""); !text.empty())
    ShowAlertMessage::onShow(text, {.ok = {scope_, [] { Module::OpenModule("TitleModule"); }}});
  if (std::exchange(the<Manager>().hasLevelUp, false)) {
    Alert::mainCoachUpgrade();
    AnalyticsSDK::onLevelUp(*Quick::roleVO());
  }
  Quick::showNextArrival();
  // 0 stands for no title waiting.
  if (int title = std::exchange(news.newTitleXmlId, 0)) Quick::showGetNewTitleUi(title);
  Quick::runGuide();
}
