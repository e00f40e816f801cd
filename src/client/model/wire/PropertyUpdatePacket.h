#pragma once
#include "base/Record.h"

struct PropertyData : Record {
  std::string name;  // of a field
  Value value;
  Fields fields() const override { FIELDS(name, value); }
};

// New values for some fields of a record that the client has already.
struct PropertyUpdatePacket : Record {
  int objectId = 0;
  std::vector<Ref<PropertyData>> propertyDatas;
  Fields fields() const override { FIELDS(objectId, propertyDatas); }
};
