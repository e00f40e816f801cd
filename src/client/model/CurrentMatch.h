#pragma once
#include "base/Slots.h"
#include "model/RewardVO.h"
#include "model/table/MatchTypeVO.h"
#include "model/wire/MatchTeamVO.h"
#include "model/wire/MemberVO.h"

// The match that the manager is about to play, plays or has just played; empty when there is none, as after each login.
struct CurrentMatch {
  Ref<MatchTypeVO> matchType;
  Ref<MatchTeamVO> homeTeamVO, awayTeamVO;
  Ref<MatchTeamVO> myTeamVO;                // one of the two, or what the line-up screens edit before they are known
  Ref<MemberVO> redVo, blueVo;              // who plays at home and away
  std::vector<Ref<MatchWareVO>> wares;      // his items for the match, the one for the all-out attack first
  int skillUseTime = 0, skillCoolTime = 0;  // of the all-out attack; frames until the next one

  bool isBoss = false;     // of a coach match
  bool matchEnd = false;   // its playback is over
  Ref<RewardVO> rewardVO;  // what it earned him, until he has taken it

  void startAnew(Ref<MatchTypeVO> type);  // forgets the sides; what the last match has left stays
  // A match begins: whose side is his, his items, and no attack yet.
  void setTeams(Ref<MatchTeamVO> home, Ref<MatchTeamVO> away);
};
