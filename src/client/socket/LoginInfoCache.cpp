/*
 * Picks the account that greets the game server and stamps it with the channel and, where needed,
 * an auth code.
 */
#include "socket/LoginInfoCache.h"

#include "base/Slots.h"
#include "model/Dynamic.h"
#include "utils/Defined.h"
#include "utils/Settings.h"

Ref<UserVO> LoginInfoCache::accountForGame() const {
  bool issued = the<Dynamic>().useAccountServer;
  // The cached object itself is filled in, so a code set once is found again next time.
  auto account = issued ? serverAccount : loginAccount;
  if (!account) return nullptr;
  const Defined& defined = the<Defined>();
  int channel = account->type = defined.CHANNEL_TYPE;
  if (channel != 0 && connectType != first)
    account->authCode = defined.token;
  else if (!issued && account->authCode.empty())
    account->authCode = channel == 3 ? defined.token : the<Settings>().loginCode;
  return account;
}
