#pragma once
#include "base/Record.h"

// A request that the server hasn't answered yet.
struct CommandData : Record {
  int commandId = 0;
  Value data;
  int sequence = 0;
  Fields fields() const override { FIELDS(commandId, data, sequence); }
};
