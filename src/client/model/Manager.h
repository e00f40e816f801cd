#pragma once
#include "model/AccountData.h"
#include "model/wire/BloodVO.h"
#include "model/wire/MainCoachVO.h"
#include "model/wire/PropertyUpdatePacket.h"
#include "model/wire/RoleVO.h"

// Who is logged in.
class Manager : public AccountData {
 public:
  const Ref<RoleVO>& manager() const { return role_; }  // null before the login
  void setManager(Ref<RoleVO> role);  // another one than before: nothing stays of what belongs to an account
  bool update(const PropertyUpdatePacket& packet);  // false when there is no manager yet
  bool hasLevelUp = false;                          // and nobody has told him

  Ref<BloodVO> blood;
  MainCoachVO mainCoachVO;
  int lineBonus(int attribute) const;  // what the main coach adds to it

  void resetAccount() override { *this = Manager(); }

 private:
  Ref<RoleVO> role_;
};

namespace Quick {
inline const Ref<RoleVO>& roleVO() { return the<Manager>().manager(); }
}  // namespace Quick
