#pragma once
#include "model/wire/RoleVO.h"

// `Defined::CHANNEL_TYPE`, and the `type` of an account.
namespace Channel {
enum { own = 0, publisher = 3, delvo = 4, yb = 5, kelmar = 6, sarn = 7 };
}

// The bridge to the SDK of the store that sells this edition. What comes of its calls is told by `Stores`.
class ISDK {
 public:
  virtual ~ISDK() = default;

  virtual void init() = 0;
  virtual void exit() = 0;
  virtual void login() = 0;
  virtual void logout() = 0;
  virtual bool quitGameConfirm() = 0;  // true: the store asks the user, so the game doesn't
  virtual void saveRoleInf(const Ref<RoleVO>& role) = 0;

  bool isLoginSucc = false;
  std::string analyticsChannelLabel;
};

Value roleReport(const RoleVO& role);  // what the stores are told of a manager: a map
