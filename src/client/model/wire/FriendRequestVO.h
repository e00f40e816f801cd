/*
 * A request for friendship: who sent it and when, with the sender's level, title, picture and last
 * logout.
 */
#pragma once
#include "base/Record.h"

struct FriendRequestVO : Record {
  int64_t roleId = 0;
  std::string roleName, headImg;
  int sendTime = 0;
  int lastLogoutTime = 0;  // 0 while he is online
  int roleLevel = 0, titleXmlId = 0, msgId = 0;
  Fields fields() const override {
    FIELDS(roleId, roleName, sendTime, lastLogoutTime, roleLevel, titleXmlId, msgId, headImg);
  }
};
