/*
 * Holds the logged-in role and applies the server's changes to it, keeping the global manager id
 * in step.
 */
#include "model/Manager.h"

#include "model/Attributes.h"
#include "model/Dynamic.h"

void Manager::setManager(Ref<RoleVO> role) {
  // Comes before the new role is stored, since a reset of this object drops its role.
  if (role && role_ && role->id != role_->id) ::resetAccount();
  role_ = std::move(role);
  if (role_) the<Dynamic>().managerId = role_->id;
}

bool Manager::update(const PropertyUpdatePacket& packet) {
  if (!role_) return false;
  for (const auto& change : packet.propertyDatas) {
    if (!change) continue;
    role_->set(change->name, change->value);
    if (change->name == "roleLevel") hasLevelUp = true;
  }
  // The same object again, so nothing is reset; only managerId follows a changed id.
  setManager(role_);
  return true;
}

int Manager::lineBonus(int attribute) const {
  switch (attribute) {
    case Attributes::SHOOT:
    case Attributes::HEADING:
      return mainCoachVO.addForward;
    case Attributes::DRIBBLING:
    case Attributes::PASS:
      return mainCoachVO.addMidfield;
    case Attributes::STEALS:
    case Attributes::INTERCEPT:
      return mainCoachVO.addBack;
    default:
      return mainCoachVO.addGoal;
  }
}
