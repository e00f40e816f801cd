/*
 * Declares the list row for a player's card, which keeps its layout pack to take textures by
 * quality.
 */
#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"

// A player's card in the squad.
class NationPlayerItemRender : public ListRow {
 public:
  explicit NationPlayerItemRender(Ref<LayoutPack> pack);
  void setData(const Value& item) override;

 private:
  const Ref<LayoutPack> pack_;
  // Must stay declared before button_, which is built with it as its skin.
  const Ref<Container> content_;
  const Ref<Button> button_;
};
