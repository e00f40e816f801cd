#pragma once
#include "model/DreamCup.h"
#include "runtime/BaseProxy.h"

// The server leads through a cup, so all three hear it from the login on.

// From the sign-up to the draw.
class CupMatchRoomProxy : public BaseProxy {
 public:
  static constexpr Notification<> MEMBER_LIST{"CUP_GET_WAIT_MEMEBER_LIST"};
  static constexpr Notification<int> JOINED{"OTHER_MEMBER_JOIN_ROOM"}, LEFT{"OTHER_MEMBER_LEAVE_ROOM"};  // the slot
  CupMatchRoomProxy() : BaseProxy("CupMatchRoomProxy") {}

  CupRoom room;
  std::optional<double> reachTime;  // server time at which the room's clock shows 0

  void exitRoom();
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onSignedUp(const Value& matchTypeId);
  void onExited();
  void onMembers(const Value& body);
  void onJoined(const Value& member);
  void onLeft(const Value& roleId);
  void onDraw(const Value& members);
  void onTalk(const Value& line);
  void forgetRoom();

  int matchTypeId_ = 0;
  bool hasAsked_ = false;  // to leave
};

class CupMatchCardProxy : public BaseProxy {
 public:
  static constexpr Notification<> CARD_TURNED{"CUP_UPDATE_DRAW_POSITION"};
  CupMatchCardProxy() : BaseProxy("CupMatchCardProxy") {}

  CupDraw draw;

  void connection(const OpenBody& body) override;
  void mediatorClose() override { draw = {}; }
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onTurned(const Value& body);
};

// Keeps `DreamCup` up to date.
class CupMatchGroupProxy : public BaseProxy {
 public:
  static constexpr Notification<> GOALS{"CUPUPDATEGOALS"};
  CupMatchGroupProxy() : BaseProxy("CupMatchGroupProxy") {}

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onGoals(const Value& body);
};
