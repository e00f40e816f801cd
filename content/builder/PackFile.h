#pragma once
#include "builder/PackSource.h"

// The file of a pack or of a single texture, as FORMATS.md describes it.
Bytes packFile(const std::map<std::string, Drawing>& textures, const Map* layout);
