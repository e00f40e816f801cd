/*
 * Turns the server's answers into changes of Manager and Lineup, storing the new state before
 * announcing it, so that listeners can read it there. It also counts down to the next blood point,
 * follows a purchase of blood through buying_ and giveUp_, and asks for the line-up again after a
 * refusal or a proposal.
 */
#include "module/roleInfo/RoleInfoProxy.h"

#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/Lineup.h"
#include "model/Manager.h"
#include "model/notifications.h"
#include "model/refusal.h"
#include "quick/ShowAlertMessage.h"
#include "runtime/Module.h"
#include "utils/WorldFrame.h"
#include "utils/texts.h"

std::vector<SocketInterest> RoleInfoProxy::listSocketInterests() {
  return {{Cmd::CMD_GET_ROLE_INFO, handler<&RoleInfoProxy::onRole>(this)},
          {Cmd::CMD_MANAGER_UPDATE_MANAGER, handler<&RoleInfoProxy::onChange>(this)},
          {Cmd::BLOOD_INFO, handler<&RoleInfoProxy::onBlood>(this)},
          {Cmd::BUY_BLOOD, handler<&RoleInfoProxy::onNoBlood>(this)},
          {Cmd::GET_MAIN_COACH, handler<&RoleInfoProxy::onMainCoach>(this)},
          {Cmd::USE_MAIN_COACH_FREEPOINT, handler<&RoleInfoProxy::onPointsUsed>(this)},
          {Cmd::GET_CURR_TEAM_FORMATION_INFO, handler<&RoleInfoProxy::onLineup>(this)}};
}

std::vector<NotificationInterest> RoleInfoProxy::listNotificationInterests() {
  return {{NativeEvent::SERVER_REFUSED, this, &RoleInfoProxy::onRefused}};
}

void RoleInfoProxy::onRegister() {
  BaseProxy::onRegister();
  the<WorldFrame>().addClock("Blood_Timer", scope_, [this](double) { countDown(); });
  // A purchase left over from before the connection would make the next offer pass for its answer.
  the<GameSocket>().listen("connect", scope_, [this](auto&) { endPurchase(); });
}

void RoleInfoProxy::connection(const OpenBody&) { sendData(Cmd::GET_CURR_TEAM_FORMATION_INFO); }

void RoleInfoProxy::onRole(Ref<RoleVO> role) {
  if (!role) return;
  the<Manager>().setManager(std::move(role));
  Module::SendNotification(NativeEvent::UPDATE_MANAGER);
}

void RoleInfoProxy::onChange(const PropertyUpdatePacket& packet) {
  if (the<Manager>().update(packet)) Module::SendNotification(NativeEvent::UPDATE_MANAGER);
}

void RoleInfoProxy::onBlood(Ref<BloodVO> blood) {
  constexpr double answerWithinMs = 5000;  // the new record may come before the purchase's answer, or in its place
  // The first record during a purchase starts the wait, and later ones don't prolong it. onNoBlood
  // ends the purchase before it calls this method, so the record in its answer starts no wait.
  if (buying_ && !timers().running(giveUp_))
    giveUp_ = timers().after(answerWithinMs, scope_, [this] { endPurchase(); });
  the<Manager>().blood = std::move(blood);
  Module::SendNotification(NativeEvent::UPDATE_MANAGER_BLOOD);
}

// At the end of the server's countdown he has a point more, unless he has all. The client asks once for each record.
void RoleInfoProxy::countDown() {
  const Ref<BloodVO>& blood = the<Manager>().blood;
  // Each tick takes one off: from 3, the third tick gets past this line. After that the remembered
  // record is left alone until a new one replaces it.
  if (!blood || blood == countedDown_ || --blood->outTime > 0) return;
  // A record that arrives with 0 stands at -1 by now.
  blood->outTime = 0;
  countedDown_ = blood;
  if (blood->value < blood->maxValue) sendData(Cmd::BLOOD_INFO);
}

void RoleInfoProxy::onNoBlood(const Value& answer) {
  if (!buying_) return ShowAlertMessage::onShow(Quick::getLanguage(51081), {.ok = {scope_, [this] { buyBlood(); }}});
  endPurchase();
  if (auto blood = answer.record<BloodVO>()) onBlood(blood);
}

void RoleInfoProxy::buyBlood() {
  // A timer still running from the last purchase would end this one too early.
  timers().cancel(giveUp_);
  buying_ = true;
  sendData(Cmd::BUY_BLOOD);
}

void RoleInfoProxy::onRefused() {
  endPurchase();
  if (the<GameSocket>().awaits(Cmd::GET_CURR_TEAM_FORMATION_INFO)) return;  // an editor that opens has asked already
  // The flag is cleared as it is read, so a second refusal sends no further request unless the
  // flag has been set anew.
  if (std::exchange(the<Lineup>().isUnconfirmed, false)) sendData(Cmd::GET_CURR_TEAM_FORMATION_INFO);
}

void RoleInfoProxy::getMainCoach() {
  sendData(Cmd::GET_MAIN_COACH);
  asksMainCoach_ = true;
}

bool RoleInfoProxy::useMainCoachFreePoint(int line, int count) {
  return request(Cmd::USE_MAIN_COACH_FREEPOINT, Value::list({line, count}));
}

void RoleInfoProxy::onMainCoach(const MainCoachVO& coach) {
  asksMainCoach_ = false;
  takeMainCoach(coach, MAIN_COACH);
}

void RoleInfoProxy::onPointsUsed(const MainCoachVO& coach) {
  takeMainCoach(coach, POINTS_USED);
  if (asksMainCoach_) getMainCoach();  // the answer that is still to come may be older
}

void RoleInfoProxy::takeMainCoach(const MainCoachVO& coach, const Notification<MainCoachVO>& notification) {
  // Stored first, because CoachPoints measures what a finger has added against this record.
  the<Manager>().mainCoachVO = coach;
  Module::SendNotification(notification, coach);
}

void RoleInfoProxy::onLineup(const Value& lineup) {
  the<Lineup>().read(lineup);
  Module::SendNotification(NativeEvent::LINEUP_READ);
  // The answer to this request comes through here too. Clearing the flag beforehand keeps it from
  // asking in a circle, unless the flag is set again.
  if (std::exchange(the<Lineup>().isProposed, false)) sendData(Cmd::GET_CURR_TEAM_FORMATION_INFO);
}
