#pragma once
#include "builder/Layouts.h"
#include "builder/Output.h"

namespace models {
// All that the 3D scenes load: models, animations, faces, skins, kits and hair. `folder` holds the sources.
void addFiles(Output& output, const std::filesystem::path& folder, Drawings& drawings, Layouts& layouts);
}  // namespace models
