#pragma once
#include "layout/LayoutSprite.h"
#include "model/PlayerVO.h"

// The combinations that a player belongs to, two at most, with the faces of all who do.
class ComboPage {
 public:
  ComboPage(Ref<PlayerVO> player, Ref<LayoutSprite> page);
  void fill();

 private:
  const Ref<PlayerVO> player_;
  const Ref<LayoutSprite> page_;
  double memberWidth_;
};
