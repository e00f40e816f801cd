#pragma once
#include "base/Record.h"

// A server: a nation's, or a city's below it.
struct ServerVO : Record {
  std::string code, name;
  bool canEnter = false;
  std::string pointId;  // its marker on the globe
  std::vector<Ref<ServerVO>> childServers;
  Fields fields() const override { FIELDS(code, name, canEnter, pointId, childServers); }
};
