#pragma once
#include "base/Record.h"

// A friend, someone who was searched for, or who invites to a friendly match.
struct MyFriendVO : Record {
  int64_t friendId = 0;
  double addTime = 0;
  std::string friendName, headImg;
  int friendLevel = 0, titleXmlId = 0;
  double lastLogoutTime = 0;  // 0 while he is online
  int rent = 0;
  bool hasNewMsg = false;
  bool canFlower = false;     // stamina can be sent to him
  bool canGetFlower = false;  // he has sent stamina
  std::string atServer;
  Fields fields() const override {
    FIELDS(friendId, addTime, friendName, friendLevel, titleXmlId, headImg, lastLogoutTime, rent, hasNewMsg, canFlower,
           canGetFlower, atServer);
  }
};
