#pragma once
#include "model/wire/RoleVipVO.h"
#include "runtime/BaseProxy.h"

// How far the manager has come as a VIP.
class VipDetailProxy : public BaseProxy {
 public:
  static constexpr Notification<> INIT_DATA{"VIPDETAILPROXY_INIT_DATA"};  // there is something to show
  VipDetailProxy() : BaseProxy("VipDetailProxy") {}

  Ref<RoleVipVO> roleVip;  // null before the server's first answer

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onVip(Ref<RoleVipVO> vip);
};
