#pragma once
#include "display/Image.h"
#include "load/AssetLoad.h"

// What screens show besides their own pack: single pictures, effect packs and area packs, each read once while it is in
// use. Paths lie below "assets/". What is held already answers before the call returns.
//
//   the<ResourceManager>().show(photo, the<Defined>().IMAGES + "playerHalf/img_player_10000.atf");
class ResourceManager {
 public:
  // The texture, or null when there is no such file. The 79 that were asked for last are kept.
  using TextureCall = std::function<void(const Ref<Texture>& texture, bool held)>;
  void loadTexture2(const std::string& path, Scope& scope, TextureCall complete);
  Ref<Texture> hasImage(const std::string& path) const;  // when it is held now

  // Puts the picture into an image once it has come. An image that has gone, or that was given something else
  // meanwhile, is left alone. `done` says whether there was such a file.
  void show(const Ref<Image>& image, const std::string& path, std::function<void(bool found)> done = {});

  // Packs stay until they are given up. A file that can't be read answers with a load that holds nothing.
  using PackCall = std::function<void(const Ref<AssetLoad>& load)>;
  void loadMcBase(const std::string& path, Scope& scope, PackCall complete) { load(effects_, path, scope, complete); }
  void loadBxa(const std::string& path, Scope& scope, PackCall complete) { load(areas_, path, scope, complete); }
  void dispose(const std::string& path);
  void disposeBxa(const std::string& path);
  void disposeBxa();  // all of them

  // To free memory: all but the newest pictures, and the effects that aren't named. Those that still load stay: a
  // dialog may keep the screen locked until its effect has come.
  void disposeDynamic(size_t imgKeep = 0, const std::vector<std::string>& mcExcepts = {});

 private:
  struct Pack {
    Ref<AssetLoad> load;
    bool loaded = false;
    std::vector<Callback<const Ref<AssetLoad>&>> waiting;
  };
  using Packs = std::map<std::string, Ref<Pack>>;
  struct Held {
    std::string path;
    Ref<Texture> texture;  // null while it is loaded, or when there is no such file
  };
  void load(Packs& packs, const std::string& path, Scope& scope, PackCall complete);
  void receive(const std::string& path, const Value& file);

  std::vector<Held> textures_;  // the one asked for last at the end
  std::map<std::string, std::vector<Callback<const Ref<Texture>&, bool>>> waiting_;
  Packs effects_, areas_;
  Scope scope_;
};

// A second choice doesn't push out the first ones.
class ResourceManager2 : public ResourceManager {};
