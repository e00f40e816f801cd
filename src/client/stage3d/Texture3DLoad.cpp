/*
 * Gathers the texture files of several looks, loads those that nobody holds and builds the outfits
 * at the end. `inUse_` holds weak references only, so a texture lives as long as an outfit or a
 * running load keeps it.
 */
#include "stage3d/Texture3DLoad.h"

#include "stage3d/files3D.h"
#include "utils/Log.h"

void Texture3DLoad::load(const std::vector<Look>& looks, Scope& scope,
                         std::function<void(const std::vector<Outfit>&)> done,
                         std::function<void(double share)> progress) {
  Quick::logs("开始加载贴图");
  std::erase_if(inUse_, [](const auto& entry) { return entry.second.expired(); });
  // Holds the textures strongly while the others load, so that one found in use can't go in
  // between. As a map by file, it also asks only once for a file that two looks share.
  auto wanted = make<std::map<std::string, Ref<const scene3d::Texture>>>();
  std::vector<std::array<std::string, 3>> files;
  for (const Look& look : looks) {
    files.push_back({look.faceFile(), look.skinFile(), look.kitFile()});
    for (const std::string& file : files.back()) (*wanted)[file] = inUse_[file].lock();
  }
  std::vector<std::string> lacking;
  for (auto& [file, texture] : *wanted)
    if (!texture) lacking.push_back(file);

  auto each = [this, wanted](const std::string& file, Ref<Bytes> bytes) {
    auto texture = make<scene3d::Texture>();
    if (bytes) texture->file = std::move(*bytes);
    inUse_[file] = (*wanted)[file] = texture;
  };
  loadFiles3D(lacking, scope, each, [=](double share) {
    if (progress) progress(share);
    if (share < 1) return;
    std::vector<Outfit> outfits;
    // `files` was filled in the order of `looks`, so the number of outfits built so far is the
    // index of the next look.
    for (auto& [face, skin, kit] : files)
      outfits.push_back({looks[outfits.size()], wanted->at(face), wanted->at(skin), wanted->at(kit)});
    Quick::logs("贴图完成");
    done(outfits);
  });
}
