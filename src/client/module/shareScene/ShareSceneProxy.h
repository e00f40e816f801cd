#pragma once
#include "model/wire/NoticeVO.h"
#include "runtime/BaseProxy.h"

// What the server sends to the scene: the notices that run over it, the list of all notices, and whether the world cup
// is open.
class ShareSceneProxy : public BaseProxy {
 public:
  static constexpr Notification<Value> SYSTEM_NOTICE{"SYSTEM_NOTICE"};
  ShareSceneProxy() : BaseProxy("ShareSceneProxy") {}
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onNotices(const Value& notices);  // a list after the login, later one by one
  void onLoginNotice(const Value& notices);
  void onWorldCupState(int state);
};
