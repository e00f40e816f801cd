#pragma once
#include "model/wire/RankTypeVO.h"
#include "runtime/BaseProxy.h"

// The leaderboards as the server gave them. A board that was loaded once is asked for again only if it is newer.
class RankProxy : public BaseProxy {
 public:
  static constexpr Notification<> INIT_DATA{"RankProxy_INIT_DATA"};  // there is something to show
  RankProxy() : BaseProxy("RankProxy") {}

  const std::vector<Ref<RankTypeVO>>& rankTypes() const { return rankTypes_; }  // the server's, the last one first
  Ref<RankTypeVO> getRankType(int type) const;                                  // null when there is none
  const Ref<RankTypeVO>& selectType() const { return selectType_; }
  void getRankDataByType(const Ref<RankTypeVO>& type);
  void resetRankData();  // the manager is on another server: ask for every board anew
  void addFriend(int64_t roleId);

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void onTypes(std::vector<Ref<RankTypeVO>> types);
  void onBoard(Ref<RankDataVO> board);  // null: the one that we have is still current

  std::vector<Ref<RankTypeVO>> rankTypes_;
  Ref<RankTypeVO> selectType_;
};
