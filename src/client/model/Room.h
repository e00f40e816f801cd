#pragma once
#include "model/AccountData.h"
#include "model/wire/MatchBasisInfoVO.h"
#include "model/wire/MatchDataVo.h"

// The match room that the manager is in, and where his match stands.
struct Room : AccountData {
  Ref<MatchDataVo> competeMatchData;
  Ref<MatchBasisInfoVO> matchBasisInfo;

  void initCompeteMatchData(Ref<MatchDataVo> room);
  void addMemberInCompete(const Ref<MemberVO>& member);
  void initCompeteMatchMtatchTeam(Ref<MatchTeamVO> team);
  void disposeRoomInfo(int matchKind);

  void resetAccount() override { *this = Room(); }
};
