#include "model/table/GuideCfgVO.h"

#include "base/Number.h"
#include "base/Text.h"

GuideOptions::GuideOptions(std::string from) : Compound{std::move(from)} {
  size_t open = text.find('{'), close = text.find('}');
  if (open == std::string::npos || close == std::string::npos || close < open) return;
  for (const auto& item : text::split(text.substr(open + 1, close - open - 1), ",")) {
    auto parts = text::split(item, ":");
    if (parts.size() == 2) (*this)[parts[0]] = parts[1];
    if (parts.size() == 3) (*this)[parts[0]] = parts[1] + ":" + parts[2];
  }
}

std::string GuideCfgVO::finishHook() const {
  auto parts = text::split(finish, "_");
  return parts.size() > 1 ? parts[1] : "";
}

int GuideCfgVO::changeId() const { return number::toInt(option("changeId")); }
int GuideCfgVO::autoSeconds() const { return number::toInt(option("auto")); }
double GuideCfgVO::maskAlpha() const { return body.count("maskAlpha") ? number::toReal(body.at("maskAlpha")) : 0.5; }
