#pragma once
#include "base/Value.h"

// The texts that users see, by their number.
namespace Quick {
void readLanguage(std::string_view file);  // "Language.txt": takes the place of the whole table

// Fills "|param1|", "|param2|", …, each once. An id without text says so.
std::string getLanguage(int id, const std::vector<Value>& parameters);
template <class... Parameters>
std::string getLanguage(int id, const Parameters&... parameters) {
  return getLanguage(id, std::vector<Value>{Value(parameters)...});
}

// Fills "#d1", "#d2", … with the values of "key:value;key:value".
std::string replaceDescriptionValue(std::string description, std::string_view values);
}  // namespace Quick
