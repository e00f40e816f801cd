/*
 * Answers the VIP request from the role's level, with a vipExp of 60 per level: level 3 gives 180.
 */
#include "model/commands/VipCmd.h"
#include "model/wire/RoleVipVO.h"
#include "standin/Answers.h"

namespace answers::vip {
Value level(const Value&, Account& account) {
  auto vip = make<RoleVipVO>();
  vip->vipLevel = account.role->vipLevel;
  vip->vipExp = 60 * vip->vipLevel;
  return vip;
}

const Answers answers{{VipCmd::GET_MY_VIP_INFO, level}};
}  // namespace answers::vip
