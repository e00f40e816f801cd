#pragma once
#include "model/wire/OtherRoleVO.h"
#include "runtime/BaseProxy.h"

// Another manager, asked for anew at each opening.
class RoleDetailProxy : public BaseProxy {
 public:
  static constexpr Notification<> INIT_DATA{"INIT_DATA"};  // he has come
  RoleDetailProxy() : BaseProxy("RoleDetailProxy") {}

  Ref<OtherRoleVO> roleOther;

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onRole(Ref<OtherRoleVO> role);
};
