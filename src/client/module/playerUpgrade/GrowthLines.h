#pragma once
#include "layout/LayoutPack.h"
#include "model/PlayerVO.h"

// What a player has gained rises over his card, line by line.
class GrowthLines {
 public:
  GrowthLines(Ref<Container> place, Ref<LayoutPack> pack) : place_(std::move(place)), pack_(std::move(pack)) {}
  void show(const PlayerVO& before, const PlayerVO& now);
  void clear() { place_->removeAll(true); }

 private:
  void add(const std::string& text);

  const Ref<Container> place_;
  const Ref<LayoutPack> pack_;
  double next_ = 0;  // when there is room for another one
};
