#pragma once
#include "base/Record.h"

// The manager. Property updates name its fields, and a currency lies in "item" and its item id.
struct RoleVO : Record {
  int64_t id = 0;
  std::string userNumber;  // by which others find him
  std::string roleName, username;
  std::string headImg, photoImg;
  Date birthDay;
  std::string emblem;
  double item1000 = 0, item1001 = 0, item1009 = 0;  // gold, diamonds, bound diamonds
  double point = 0;
  double creditPoint = 0;  // experience
  int roleLevel = 0, vipLevel = 0;
  bool isTodayFirstLogin = false;
  int warTeamId = 0;  // the national team that he manages; 0 none yet
  int playerDeputyXMLId = 0;
  int titleXmlId = 0;
  int maxPlayerCount = 0, recruitPoint = 0;
  std::string regServer;
  double regDate = 0;
  std::string atServer, atAServer;      // the codes of his home server and of its capital
  std::string thisServer, thisAServer;  // where he is now
  std::string thisServerName;
  int serverPoint = 0, tradePoint = 0;
  int totalForce = 0;
  Fields fields() const override;

  double gold() const { return item1000; }
  double diamond() const { return item1001; }
  double bindingDiamond() const { return item1009; }
  bool isVip() const { return vipLevel > 0; }
  bool isInBigServer() const { return thisServer.find('A') != std::string::npos; }  // in a capital
  bool isLookAround() const;                                                        // on a server that isn't his own
};
