#pragma once
#include "base/Record.h"

// One message of a server frame.
struct MsgPacket : Record {
  int commandId = 0, sequence = 0;
  Value data;
  Fields fields() const override { FIELDS(commandId, sequence, data); }
};
