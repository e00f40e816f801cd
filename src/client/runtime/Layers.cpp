/*
 * Builds the tree of layers under the given root. `add` appends each new container to its parent,
 * so the order of the calls is the order from bottom to top, and moving a line moves a layer.
 */
#include "runtime/Layers.h"

#include "runtime/Screen.h"

void Layers::build(Ref<Container> root) {
  root->name = "layerRoot";
  layerRoot = std::move(root);
  auto add = [](const Ref<Container>& parent, const char* name, double scale = 1) {
    auto layer = parent->add(make<Container>());
    layer->name = name;
    layer->scale(scale);
    return layer;
  };
  const double fit = screen().minScale;
  layerBG = add(layerRoot, "layerBG", fit);
  layerScene = add(layerRoot, "layerScene");
  layerBottom = add(layerRoot, "layerBottom", fit);
  // These seven get no scale of their own: they inherit `fit` from `layerBottom`, and a second one
  // would scale them twice.
  layerMatchUI = add(layerBottom, "layerMatchUI");
  layerUI = add(layerBottom, "layerUI");
  layerUIOver = add(layerBottom, "layerUIOver");
  layerMenu = add(layerBottom, "");
  layerTip = add(layerBottom, "layerTip");
  layerEffect = add(layerBottom, "layerEffect");
  layerLoading = add(layerBottom, "");
  layerShare = add(layerRoot, "layerShare", fit);
  layerOperate = add(layerRoot, "layerOperate");
  layerTop = add(layerRoot, "layerTop", screen().fulScale);
  layerSystem = add(layerRoot, "layerSystem", fit);
  layerMiddle = add(layerRoot, "layerMiddle");
  // Its parent is unscaled, so `fit` is set here.
  layerDrag = add(layerMiddle, "layerDrag", fit);
  layerPrompt = add(layerRoot, "", fit);
  layerDebug = add(layerRoot, "layerDebug");
  layerOutSideTip = add(layerRoot, "layerOutSideTip");
  layerBorder = add(layerRoot, "layerBorder");
}
