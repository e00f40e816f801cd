#pragma once
#include "model/wire/PlayerSearchVO.h"
#include "model/wire/PlayerTalkVO.h"
#include "model/wire/RecruitPlayerDTO.h"
#include "runtime/BaseProxy.h"

// The search for new players: whom the last one found, who is talked to, and what it takes to recruit them. It also
// hears, from the login on, who has come to the squad and whom the manager has looked at.
class PlayerRecruitProxy : public BaseProxy {
 public:
  static constexpr Notification<> SEARCH_INFO{"1320"};
  static constexpr Notification<> SEARCHED{"1321"};
  static constexpr Notification<> TALKING{"1322"};
  static constexpr Notification<> GIVEN_UP{"1323"};
  static constexpr Notification<> SEAT_ADDED{"1325"};
  static constexpr Notification<Value> BATCH_RECRUIT_PLAYER{"BATCH_RECRUIT_PLAYER"};
  enum Search { normalSearch = 1, diamondSearch = 2 };
  PlayerRecruitProxy() : BaseProxy("PlayerRecruitProxy") {}

  const PlayerSearchVO& playerSearchVO() const { return *search_; }
  // By the places at the table; null where nobody sits.
  const std::vector<Ref<PlayerTalkVO>>& playerTalkVOArr() const { return talks_; }

  void getPlayerSearchInfo();
  void searchPlayer(Search type);
  void talkPlayer(int playerId);
  void giveUpPlayer(int playerId);
  void recruitPlayer(int playerId);
  void addTalkPosition();

  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onState(const Value& searchAndTalks);
  void onFound(Ref<PlayerSearchVO> search);
  void onTalk(Ref<PlayerTalkVO> talk);
  void onGivenUp(const Value& searchOrTalk);
  void onRecruited(const RecruitPlayerDTO& record);
  void onPositionAdded(Ref<PlayerSearchVO> search);
  void onSeen(const std::vector<int>& playerIds);
  void onNewcomers(const std::vector<int>& playerIds);
  void onLevelGift(const std::vector<Ref<RecruitPlayerDTO>>& records);
  void takeFromFound(int playerId);

  Ref<PlayerSearchVO> search_ = make<PlayerSearchVO>();
  std::vector<Ref<PlayerTalkVO>> talks_;
  int searching_ = 0;  // what kind of search is under way
};
