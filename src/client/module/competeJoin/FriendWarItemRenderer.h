/*
 * Declares a list row that creates its sprite once and refills it whenever setData() brings an
 * item.
 */
#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"

// A manager on the all-star ladder.
class FriendWarItemRenderer : public ListRow {
 public:
  explicit FriendWarItemRenderer(const LayoutPack& pack) : ui_(add(pack.createSprite("spr_friendWar_list_item_1"))) {}
  void setData(const Value& item) override;

 private:
  const Ref<Container> ui_;
};
