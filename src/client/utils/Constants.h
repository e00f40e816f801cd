#pragma once
#include "base/Slots.h"
#include "utils/Settings.h"

// The servers in use, which a login or a change of server replaces, and what the launcher hands over.
struct Constants {
  std::string login_host = the<Settings>().host;  // the account server
  int login_port = the<Settings>().port;
  std::string host = the<Settings>().gameHost;  // the game server
  int port = the<Settings>().gamePort;

  std::string applicationID = the<Settings>().application;
  std::string version;        // of the resources: "1.07"
  std::string versionNumber;  // of the program; empty when no launcher has started it
};
