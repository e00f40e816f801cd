#include "LoginInfoCache.h"

#include "Slots.h"
#include "model/Dynamic.h"
#include "utils/Defined.h"

Ref<UserVO> LoginInfoCache::accountForGame() const {
  auto account = the<Dynamic>().useAccountServer ? serverAccount : loginAccount;
  if (!account) return nullptr;
  const Defined& defined = the<Defined>();
  account->type = defined.CHANNEL_TYPE;
  if (defined.CHANNEL_TYPE != 0 && connectType != first) account->authCode = defined.token;
  return account;
}
