#pragma once
#include "model/wire/CommandData.h"
#include "model/wire/UserVO.h"

// What must outlive a connection while someone logs in.
struct LoginInfoCache {
  enum ConnectType { first = 1, again = 2, otherServer = 3 };

  Ref<UserVO> loginAccount;     // as typed, or as a store's login gave it
  Ref<UserVO> serverAccount;    // as the account server gave it back
  Ref<CommandData> commandMap;  // the request that is still unanswered
  int connectType = first;      // of the game connection

  // The account with which to greet the game server now.
  Ref<UserVO> accountForGame() const;
};
