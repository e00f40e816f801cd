#pragma once
#include "builder/models/Motions.h"

// The pictures of `pack show`; `folder` holds the sources.
namespace models {
// A model of scenery.xml from `view` (eye and target, six numbers), or, without one, as a whole.
// "player" is the player in both degrees of detail, "hair" his head in every style.
Pixels showModel(const std::filesystem::path& folder, const std::string& name, const std::string& view);

// A strip for each action, with the ball on the frame of its contact. Prints how much its feet slide.
Pixels showMotions(const std::filesystem::path& folder, const std::vector<int>& actions);
}  // namespace models
