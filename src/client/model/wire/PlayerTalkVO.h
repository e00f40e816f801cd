#pragma once
#include "base/Record.h"

// A player with whom the manager negotiates; server times in ms.
struct PlayerTalkVO : Record {
  int playerXmlId = 0;
  double talkTime = 0, talkEndTime = 0;
  Fields fields() const override { FIELDS(playerXmlId, talkTime, talkEndTime); }
};
