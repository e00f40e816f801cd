#pragma once
#include "layout/Button.h"

// What the developers' three screens share.
namespace match::tools {
void onTap(Container& layout, const std::string& button, std::function<void()> call);
void wireFrameRate(Container& layout);  // "frameRateBtn" goes round 10, 20, 30 and 40 frames a second

// On the desktop, in place of an earlier one; `form` is "server" or "client". Throws when it can't be written.
void createXmlFile(const std::string& form, const std::string& xml);
}  // namespace match::tools
