/*
 * Asks the server for the ladder on connection, keeps the answer, and turns the time it gives into
 * an end time, so that timeLeft() runs down without further answers. The handlers store what
 * arrives and then tell the view through LADDER and BOUGHT.
 */
#include "module/audition/AuditionProxy.h"

#include "model/Cmd.h"
#include "runtime/Module.h"
#include "utils/Log.h"

std::vector<SocketInterest> AuditionProxy::listSocketInterests() {
  return {{Cmd::AUDITION, handler<&AuditionProxy::onLadder>(this)},
          {Cmd::CHALLENGE, handler<&AuditionProxy::onChallenged>(this)},
          {Cmd::BUY_AUDITION_COUNT, handler<&AuditionProxy::onBought>(this)}};
}

void AuditionProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  request(Cmd::AUDITION, audition ? audition->rankUpdateTime : 0);
}

void AuditionProxy::onLadder(const Value& answer) {
  audition = answer.record<AuditionVO>();
  if (audition && audition->ranks) auditionRanks = *audition->ranks;
  // Without an audition the season ends now, so timeLeft() is not above 0; AuditionView::challenge
  // relies on this before it reads the teams.
  endsAt_ = now() + (audition ? audition->timer : 0);
  isReady = true;
  Module::SendNotification(LADDER);
}

double AuditionProxy::timeLeft() const { return endsAt_ - now(); }

void AuditionProxy::challenge(int rank) {
  Quick::logs("海选赛发送挑战命令给服务器");
  request(Cmd::CHALLENGE, rank);
}

void AuditionProxy::onChallenged() { Quick::logs("海选赛发起挑战"); }

void AuditionProxy::buyChallengeTimes() { request(Cmd::BUY_AUDITION_COUNT); }

void AuditionProxy::onBought(int nextFee) {
  if (audition) {
    // The purchase is booked from the last ladder, without asking for a new one.
    audition->totalCount += audition->buyNum;
    audition->fee = nextFee;
  }
  Module::SendNotification(BOUGHT);
}
