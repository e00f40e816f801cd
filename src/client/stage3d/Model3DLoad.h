#pragma once
#include <optional>

#include "base/Scope.h"
#include "codec/Xml.h"
#include "scene3d/Node.h"

// The models of the match, loaded once during the start-up. Windows take copies, so nothing has to be put back.
//
//   auto stadium = the<Model3DLoad>().getModelItem("stadium");
class Model3DLoad {
 public:
  // `progress` hears the share that is loaded, and 1 when all can be used. `failed` takes the place of that 1 when a
  // file is missing or damaged; calling again then tries what is still lacking.
  void initLibrary(Scope& scope, std::function<void(double share)> progress,
                   std::function<void(const std::string& file)> failed);

  // A copy, which shares geometry and materials, of "stadium", "fanwei" (the ring), "ball", "ballShadow", "shadow",
  // "line" (offside) or one of the players' models. Never null: an unknown key gives an empty node.
  Ref<scene3d::Node> getModelItem(std::string_view key) const;

  Ref<scene3d::Node> hair(int style, int color) const;  // in the space of the head bone; null without such a style

 private:
  void take(const std::string& file, Ref<Bytes> bytes);
  std::vector<std::string> lacking() const;
  void preparePlayers();

  std::map<std::string, Ref<scene3d::Node>, std::less<>> models_;
  Ref<scene3d::Texture> hairAtlas_;
  std::optional<XmlElement> hairRects_;
  bool prepared_ = false;
};
