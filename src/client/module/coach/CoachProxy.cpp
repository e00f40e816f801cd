/*
 * Brings the server's trainers into `Trainers` and tells the view. Who works is changed locally at
 * once and then sent, without waiting for an answer. If a refusal comes while that is unconfirmed,
 * the whole list is fetched again and replaces the local state.
 */
#include "module/coach/CoachProxy.h"

#include "model/Cmd.h"
#include "model/Trainers.h"
#include "model/commands/CoachCmd.h"
#include "model/notifications.h"
#include "model/refusal.h"
#include "quick/waiting.h"
#include "runtime/Module.h"

std::vector<SocketInterest> CoachProxy::listSocketInterests() {
  return {{Cmd::GET_MY_TRAINER_LIST, handler<&CoachProxy::onTrainers>(this)},
          {CoachCmd::RECRUIT_TRAINER, handler<&CoachProxy::onRecruited>(this)}};
}

std::vector<NotificationInterest> CoachProxy::listNotificationInterests() {
  return {{NativeEvent::SERVER_REFUSED, this, &CoachProxy::onRefused}};
}

void CoachProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  Quick::showWaiting();
  sendData(Cmd::GET_MY_TRAINER_LIST);
}

void CoachProxy::onTrainers(const std::vector<Ref<MyTrainerVO>>& trainers) {
  the<Trainers>().update(trainers);
  // Only the list that makes the proxy ready ends the wait from connection. One fetched after a
  // refusal has shown none.
  if (!std::exchange(isReady, true)) Quick::hideWaiting();
  Module::SendNotification(INIT_DATA);
  Module::SendNotification(NativeEvent::UPDATE_FIGHTVALUE, 0);
}

void CoachProxy::recruit(int trainerId) { sendData(CoachCmd::RECRUIT_TRAINER, trainerId); }

void CoachProxy::onRecruited(const MyTrainerVO& trainer) {
  if (auto recruited = the<Trainers>().recruit(trainer)) Module::SendNotification(COACH_ITEM_CHANGE, *recruited);
}

void CoachProxy::letWork(const std::vector<int>& trainerIds) {
  the<Trainers>().letWork(trainerIds);
  sendData(CoachCmd::UPDATE_TRAINER_STATUS, Convert<std::vector<int>>::toValue(trainerIds));
  the<Trainers>().isUnconfirmed = true;
}

// A screen that is about to open has asked already.
void CoachProxy::onRefused() {
  // The exchange takes the mark off, so a second refusal doesn't ask again. While the proxy isn't
  // ready, the mark stays untouched.
  if (isReady && std::exchange(the<Trainers>().isUnconfirmed, false)) sendData(Cmd::GET_MY_TRAINER_LIST);
}
