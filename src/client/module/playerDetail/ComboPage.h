#pragma once
#include "layout/nodes.h"
#include "model/PlayerVO.h"

// The combinations that a player belongs to, two at most, with the faces of all who do.
class ComboPage {
 public:
  ComboPage(Ref<PlayerVO> player, Ref<Container> page);
  void fill();

 private:
  const Ref<PlayerVO> player_;
  const Ref<Container> page_;
  double memberWidth_;
};
