#pragma once
#include <optional>

#include "device/Extensions.h"
#include "sdk/Stores.h"

// The YB store. Its SDK answers every call with a status; a login counts once the store's server has confirmed the
// session. Neither the session id nor the API key is ever logged.
class YBSDK : public ISDK {
 public:
  explicit YBSDK(Stores& stores);

  void init() override;
  void exit() override {}  // the SDK is released when its own dialog ends the game
  void login() override;
  void logout() override;
  bool quitGameConfirm() override;
  void saveRoleInf(const Ref<RoleVO>& role) override;

 private:
  using Status = Extensions::Status;
  void onCallback(const Status& status);
  void onInit(const Status& status);
  void onLogin(const Status& status);
  void onLogout();
  void onExit(const Status& status);
  void checkSession(const std::string& sid);

  Stores& stores_;
  bool isInitSucc_ = false;
  std::optional<Scope> check_;  // a later login or a logout makes its answer void
  std::optional<Scope> listening_;
};
