#pragma once
#include "model/wire/MatchTeamVO.h"
#include "runtime/BaseProxy.h"

// Follows the room in which a match against another coach is prepared, whatever screen is open: keeps `Room` and
// `CurrentMatch`, and leads the manager to the screen that fits, also when he comes back after a login. In the server's
// order: the room (1503) fills up (1504, 1505), the line-ups are chosen (1507) and saved (1508), all are ready (1509),
// the match ends (1511) and pays (1514).
class RoomProxy : public BaseProxy {
 public:
  RoomProxy() : BaseProxy("RoomProxy") {}
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onRoom(const Value& room);
  void onMember(const Value& member);
  void onFull(const Value& room);
  void onMatchData(const Value& teams);
  void onSaved(const Value& answer);
  void onReady(const Value& match);
  void onMatchEnd(int kind);
  void onTakenOut(const Value& room);
  void onReward(const Value& body);
  void onCup(const Value& cup);
  void onNothing() {}  // what needs no answer

  void openScreen();
  void chooseLineup(const Ref<MatchTeamVO>& team);
  void showBothTeams(const Ref<MatchTeamVO>& home, const Ref<MatchTeamVO>& away);
  Scope scope_;
};
