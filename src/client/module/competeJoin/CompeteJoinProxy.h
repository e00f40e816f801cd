#pragma once
#include "model/wire/FriendWarVO.h"
#include "model/wire/StarWarRankVO.h"
#include "runtime/BaseProxy.h"

// A row of the lobby: a manager of the ladder, and the match that he may be playing.
struct FriendWatchingWarVO : Record {
  Ref<StarWarRankVO> rank;
  bool isMatch = false;
  int residueTime = 0;  // seconds
  Fields fields() const override { FIELDS(rank, isMatch, residueTime); }
};

// The all-star war's ladder, and the way into one of its rooms.
class CompeteJoinProxy : public BaseProxy {
 public:
  static constexpr Notification<> INIT_DATA{"CompeteJoinProxy_INIT_DATA"}, CLEAN_CD{"CLEAN_CD"};
  CompeteJoinProxy() : BaseProxy("CompeteJoinProxy") {}

  std::vector<Ref<FriendWatchingWarVO>> friendWatchingWarList;  // who plays comes first, then who has more points
  Ref<StarWarRankVO> starWarRank;                               // the manager's own; null when he isn't ranked
  int matchNum = 0, totalNum = 0;                               // played and allowed
  int cdTime = 0;                                               // seconds until he may play again

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onLadder(const Value& answer);
  void onFriends(std::vector<Ref<FriendWarVO>> playing);
  void onLineupChosen();
  void onCooldownEnded();

  std::vector<Ref<StarWarRankVO>> starRankList_;
  bool awaitsLadder_ = false;
  TimerId withoutFriends_ = 0;
  Scope scope_;
};
