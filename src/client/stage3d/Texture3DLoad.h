#pragma once
#include <map>

#include "base/Scope.h"
#include "scene3d/Mesh.h"
#include "stage3d/Look.h"

// A look with its textures at hand.
struct Outfit {
  Look look;
  Ref<const scene3d::Texture> face, skin, kit;
};

// Loads the textures of looks. Each is shared by all who wear it and goes with the last of them.
//
//   the<Texture3DLoad>().load(looks, scope(), [this](const std::vector<Outfit>& outfits) { player.wear(outfits[0]); });
class Texture3DLoad {
 public:
  // `done` gets an outfit for each look: inside the call when all textures are in use already. A file that can't be
  // read shows as a placeholder.
  void load(const std::vector<Look>& looks, Scope& scope, std::function<void(const std::vector<Outfit>&)> done,
            std::function<void(double share)> progress = {});

 private:
  std::map<std::string, std::weak_ptr<const scene3d::Texture>> inUse_;  // by file
};
