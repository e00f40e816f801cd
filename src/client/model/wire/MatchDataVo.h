/*
 * Holds a room's members, rounds and own team, and derives a lookup and a player list from them.
 * Call initMembers after members is filled and before getMember, and initPlayer after matchTeamVO
 * is set.
 */
#pragma once
#include <map>

#include "model/wire/MatchTeamVO.h"
#include "model/wire/MemberVO.h"
#include "model/wire/RoundVO.h"

// A match room.
struct MatchDataVo : Record {
  int matchType = 0;
  std::vector<Ref<MemberVO>> members;
  Value roleIdGroup;
  MatchTeamVO::Players palyerArray;  // starters, then bench, of the own team
  Ref<MatchTeamVO> matchTeamVO;      // the own team
  std::vector<Ref<RoundVO>> rounds;
  std::map<int, Ref<MemberVO>> membersMap;  // by position; made here
  Fields fields() const override { FIELDS(matchType, members, roleIdGroup, palyerArray, matchTeamVO, rounds); }

  // Of two members with the same position, the later one in the list wins.
  void initMembers() {
    for (const auto& member : members)
      if (member) membersMap[member->position] = member;
  }
  void initPlayer() {
    if (!matchTeamVO) return;
    // The assignment replaces the old list, so a second call doesn't add the players twice.
    palyerArray = matchTeamVO->mainPlayerVos;
    palyerArray.insert(palyerArray.end(), matchTeamVO->benchPlayerVos.begin(), matchTeamVO->benchPlayerVos.end());
  }
  // Null when nobody is entered at that position.
  Ref<MemberVO> getMember(int position) const {
    auto found = membersMap.find(position);
    return found == membersMap.end() ? nullptr : found->second;
  }
};
