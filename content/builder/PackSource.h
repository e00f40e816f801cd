#pragma once
#include "Drawings.h"

// A pack as its source describes it, before any picture is drawn.
struct PackSource {
  std::string name;
  Ref<Map> layout = make<Map>();            // the layout data, as the game reads it
  std::map<std::string, Drawing> textures;  // by name
};
