/*
 * Holds the sign-in calendar and the claimed login gifts, and sends the manager's wishes to the
 * server. Opening the screen asks for both sets, and their replies replace what was held. Later
 * replies change single entries. Each handler updates the state before it notifies, since the view
 * and its rows read it from here.
 */
#include "module/activityTemplet/ActivityTempletProxy.h"

#include "model/Cmd.h"
#include "model/commands/ActivityCmd.h"
#include "runtime/Module.h"

std::vector<SocketInterest> ActivityTempletProxy::listSocketInterests() {
  return {{ActivityCmd::GET_MONTH_LOGIN_REWARD_LIST, handler<&ActivityTempletProxy::onDays>(this)},
          {ActivityCmd::ROLE_SIGN_IN, handler<&ActivityTempletProxy::onSigned>(this)},
          {ActivityCmd::ROLE_ADD_SIGN_IN, handler<&ActivityTempletProxy::onOffer>(this)},
          {Cmd::GET_MY_LOGIN_GIFT_LIST, handler<&ActivityTempletProxy::onGifts>(this)},
          {Cmd::GET_LOGIN_GIFT, handler<&ActivityTempletProxy::onGift>(this)}};
}

void ActivityTempletProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  sendData(ActivityCmd::GET_MONTH_LOGIN_REWARD_LIST);
  sendData(Cmd::GET_MY_LOGIN_GIFT_LIST);
}

// [days, a free sign-in is open, days signed early]
void ActivityTempletProxy::onDays(const Value& reply) {
  // Both are reset, so that a month without a signed day starts again from 0.
  days_.clear();
  lastSignDay_ = 0;
  for (const Value& item : reply[0].items()) {
    auto day = item.record<MonthlyLoginRewardVO>();
    if (!day) continue;
    days_.push_back(day);
    // The last signed day in the list's order wins, so the days have to come in ascending order.
    if (day->isSignUp) lastSignDay_ = day->dayOfMonth;
  }
  isCanSignForFree_ = reply[1].toBool();
  hasPreSignTimes_ = reply[2].toInt();
  Module::SendNotification(INIT_DATA);
}

bool ActivityTempletProxy::canSign(const MonthlyLoginRewardVO& day) const {
  // Days are signed in turn: with day 4 signed last, only day 5 can be signed, and only while the
  // free sign-in is open.
  return isCanSignForFree_ && !day.isSignUp && day.dayOfMonth == lastSignDay_ + 1;
}

void ActivityTempletProxy::signIn(int place) { sendData(ActivityCmd::ROLE_SIGN_IN, place); }

// Also the answer to an early one.
void ActivityTempletProxy::onSigned(const MonthlyLoginRewardVO& signedDay) {
  // Must come before the flag is cleared below. An answer that finds the free sign-in already used
  // counts as an early one.
  if (!isCanSignForFree_) hasPreSignTimes_++;
  for (const auto& day : days_) {
    if (day->dayOfMonth != signedDay.dayOfMonth) continue;
    // The held record itself is changed, so the list needn't be fetched again.
    day->isSignUp = signedDay.isSignUp;
    lastSignDay_ = day->dayOfMonth;
    isCanSignForFree_ = false;
    Module::SendNotification(UPDATE_REWARD_ITEM);
  }
}

void ActivityTempletProxy::onOffer(const Value& offer) { Module::SendNotification(OFFER, offer); }
void ActivityTempletProxy::signEarly(const Value& offer) { sendData(ActivityCmd::ROLE_ADD_SIGN_IN, offer); }

// [claimed gifts, days on which he has logged in]
void ActivityTempletProxy::onGifts(const Value& reply) {
  // The reply lists every claimed gift, so older ids mustn't remain.
  gifts_.clear();
  for (const Value& id : reply[0].items()) gifts_.insert(id.toInt());
  hasLoginDays_ = reply[1].toInt();
  Module::SendNotification(GIFTS);
}

void ActivityTempletProxy::getGift(int loginDays) { sendData(Cmd::GET_LOGIN_GIFT, loginDays); }

void ActivityTempletProxy::onGift(int id) {
  // A repeated id doesn't raise the count, by which the view scrolls.
  gifts_.insert(id);
  Module::SendNotification(GIFTS);
}
