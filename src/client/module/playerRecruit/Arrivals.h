#pragma once
#include <deque>

#include "layout/LayoutPack.h"
#include "model/PlayerVO.h"

// The great moment: a player joins. His card falls, trembles, is turned over, and stands in the light of his quality
// until a tap. Who comes meanwhile has his turn after him.
class Arrivals {
 public:
  explicit Arrivals(Ref<LayoutPack> pack) : pack_(std::move(pack)) {}
  ~Arrivals();
  void add(Ref<PlayerVO> player);
  static int lightOf(int quality);  // a colour

 private:
  void next();
  void turnOver(Clip& clip, int quality);

  const Ref<LayoutPack> pack_;
  std::deque<Ref<PlayerVO>> waiting_;
  Ref<Container> shown_;
};
