#pragma once
#include "model/wire/UserVO.h"

// The account of our own that was used last on this device, so that the next login is one tap.
namespace LastAccount {
Ref<UserVO> read();                    // null when there is none
void remember(const UserVO& account);  // its password in the secret store alone
void useServer();                      // the account server that the user chose for it, if he did
}  // namespace LastAccount
