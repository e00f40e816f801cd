/*
 * Declares the proxy between the server's match commands and the session. It keeps no match state
 * of its own: handlers reach the session through MatchSession and shared data through the models.
 */
#pragma once
#include "match/controllers/MatchSession.h"
#include "model/wire/MatchEndingVO.h"
#include "runtime/BaseProxy.h"

namespace match {

// Hears the server's match traffic at any time: starts a session, and hands it what belongs to it.
class MatchProxy : public BaseProxy {
 public:
  MatchProxy() : BaseProxy("MatchProxy") {}

  void onRegister() override;
  void onRemove() override;
  std::vector<SocketInterest> listSocketInterests() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void onMatchRealtimeRec(const MatchVO& match);
  void onMatchAward();
  void onMatchMidWay(const Value& joined);
  void onMatchRecord(const MatchVO& match);
  void onLostMatchRec(const Value& answer);
  void onWatchingFriendMatch(const Ref<MatchBasisInfoVO>& room);
  void onMatchSynch(const Value& progress);
  // The bodies of this template and the next stand in MatchProxy.cpp, so they can be instantiated
  // just there, as listSocketInterests does.
  template <bool isPlay>
  void onGate();
  template <InMatchEvents::Type type>
  void onEvent(const Ref<MatchExtraDataVO>& event);
  void onUpdatePlayer(const Value& pair);
  void onSkipMatch();
  void onOtherSkip();
  void onMarkSkip(const Value& mark);
  void onChests();
  void onMatchTalk(const Value& line);
  void onViewers(const Value& count);
  void onEnding(const MatchEndingVO& ending);
  void onQuestion(const Value& question);

  // Holds the stopHeartBeat listener that onRegister adds.
  Scope scope_;
};

}  // namespace match
