#pragma once
#include "builder/Drawings.h"

// A pack as its source describes it, before any picture is drawn.
struct PackSource {
  std::string name;
  std::string file;                         // where it goes, below the folder of all assets
  Ref<Map> layout = make<Map>();            // the layout data, as the game reads it
  std::map<std::string, Drawing> textures;  // by name
};
