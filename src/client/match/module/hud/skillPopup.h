#pragma once
#include "model/wire/MatchSkillVO.h"

namespace match {

// Announces a coach's skill or an all-out attack, the home side's on the left. `ended` is called when it has played and
// `gone` when it has faded, both at once where it can't be shown.
void showSkillPopup(const MatchSkillVO& skill, const std::string& announcement, bool home, std::function<void()> ended,
                    std::function<void()> gone);

}  // namespace match
