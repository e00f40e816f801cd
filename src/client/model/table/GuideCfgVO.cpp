/*
 * Reads a tutorial step's options from the text between its braces and gives typed access to some
 * of them.
 */
#include "model/table/GuideCfgVO.h"

#include "base/Number.h"
#include "base/Text.h"

GuideOptions::GuideOptions(std::string from) : Compound{std::move(from)} {
  size_t begin = text.find('{') + 1, end = text.find('}');  // without "{" they begin at 0
  // Without a closing brace, or with one ahead of the opening brace, there are no options.
  if (end == std::string::npos || end < begin) return;
  for (const auto& item : text::split(text.substr(begin, end - begin), ",")) {
    auto parts = text::split(item, ":");
    if (parts.size() == 2) (*this)[parts[0]] = parts[1];
    // A value may contain one colon: "time:12:30" falls into three parts and is joined again to
    // "12:30". Items with other numbers of parts are dropped.
    if (parts.size() == 3) (*this)[parts[0]] = parts[1] + ":" + parts[2];
  }
}

std::string GuideCfgVO::finishHook() const {
  auto parts = text::split(finish, "_");
  return parts.size() > 1 ? parts[1] : "";
}

int GuideCfgVO::changeId() const { return number::toInt(option("changeId")); }
int GuideCfgVO::skipTo() const { return number::toInt(option("skipTo")); }
int GuideCfgVO::autoSeconds() const { return number::toInt(option("auto")); }
// Asks the map itself, since option() couldn't tell a missing key, which means 0.5 here, from an
// empty value.
double GuideCfgVO::maskAlpha() const { return body.count("maskAlpha") ? number::toReal(body.at("maskAlpha")) : 0.5; }
