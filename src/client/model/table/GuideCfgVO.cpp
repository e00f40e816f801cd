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

int GuideCfgVO::changeId() const { return body.count("changeId") ? number::toInt(body.at("changeId")) : 0; }
int GuideCfgVO::autoSeconds() const { return body.count("auto") ? number::toInt(body.at("auto")) : 0; }
double GuideCfgVO::maskAlpha() const { return body.count("maskAlpha") ? number::toReal(body.at("maskAlpha")) : 0.5; }
