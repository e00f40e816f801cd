#pragma once
#include "base/Value.h"

// Records are objects whose member "$" names their class: {"$": "RankVO", "rankNum": 3}.
namespace json {
Value parse(std::string_view text);  // throws a FormatError for what is no JSON, nested at most 100 deep
std::string write(const Value& value);
}  // namespace json
