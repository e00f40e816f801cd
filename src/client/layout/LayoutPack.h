#pragma once
#include <unordered_map>

#include "layout/Button.h"
#include "layout/nodes.h"
#include "load/AssetStore.h"

// What the layouts of one pack are built from. Each call builds anew; children carry their instance names:
//
//   auto panel = pack->createSprite("spr_rank_ui");
//   panel->child<Button>("btnOk")->text…
class LayoutPack {
 public:
  // Takes the layout data called `name` out of the store; with `removeBytes` the store then forgets it.
  LayoutPack(const std::string& name, Ref<AssetStore> assets, bool removeBytes = true);

  const Ref<AssetStore> assets;

  // A record that doesn't exist is reported, and something empty takes its place.
  Ref<Container> createSprite(const std::string& name) const;
  Ref<Image> createImage(const std::string& name) const;
  Ref<Button> createButton(const std::string& name) const;
  Ref<Container> createButtonSkin(const std::string& name) const;
  Ref<NineSlice> createS9Image(const std::string& name) const;
  Ref<TiledImage> createShapeImage(const std::string& name) const;
  Ref<Node> createComponent(const std::string& name, const Value& properties = {}) const;
  Ref<Clip> createClip(const std::string& name) const;

  bool hasSprite(const std::string& name) const { return has("spr", name); }
  bool hasImage(const std::string& name) const { return has("img", name); }
  bool hasClip(const std::string& name) const { return has("mc", name); }

  Point GetImageData(const std::string& name) const;  // the pivot that the pack gives an image

 private:
  using Records = std::unordered_map<std::string, Value>;

  bool has(const std::string& kind, const std::string& name) const;
  const Value& record(const std::string& kind, const std::string& name) const;
  Ref<Container> container(const std::string& kind, const std::string& name) const;
  Ref<Node> build(const std::string& kind, const std::string& name, const Value& child) const;
  Ref<Node> buildChild(const Value& child) const;
  void addInstances(Clip::Instances& instances, const Value& clip) const;

  // The texture of an image. One that hasn't come yet is a blank of the same size until it has; then `show` is called,
  // unless the image is gone.
  Ref<Texture> textureFor(const std::string& name, Node& image,
                          std::function<void(const Ref<Texture>& blank, const Ref<Texture>& loaded)> show) const;

  std::string name_;
  mutable int depth_ = 0;
  std::unordered_map<std::string, Records> records_;  // by their kind
};
