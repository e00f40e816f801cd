#pragma once
#include "model/table/Table.h"

// The texts that other tables name by their id.
struct DescriptionInfo : Record {
  static constexpr TableForm table{"descriptionInfo", "description", Form::strict};
  std::string id, name, description;
  Fields fields() const override { FIELDS(id, name, description); }
};

namespace DescriptionInfoCache {
std::string getDescriptionStringById(const std::string& id);  // empty when there is none
inline std::string getDescriptionStringById(int id) { return getDescriptionStringById(std::to_string(id)); }
}  // namespace DescriptionInfoCache
