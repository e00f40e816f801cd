#pragma once
#include "base/Record.h"
#include "model/wire/Nullable.h"

// The account that logs in.
struct UserVO : Record {
  std::string username;
  Nullable<std::string> password;  // or the token of a store's login
  std::string authCode;
  Nullable<std::string> channelUserId, channel;  // of the aggregated store login alone
  int type = 0;                                  // 0 an account of our own, 1 to 7 the stores
  int isAuto = 0;                                // 1: a server has issued it
  Fields fields() const override { FIELDS(username, password, authCode, channelUserId, channel, type, isAuto); }
};
