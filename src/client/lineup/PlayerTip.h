#pragma once
#include "layout/LayoutPack.h"
#include "lineup/PlayerToken.h"

// What a player can do, and with whom he is stronger. It slides in while a finger rests on him.
class PlayerTip {
 public:
  // For a match it also shows for a player who is being dragged, names only his line, and stands at the column's foot.
  PlayerTip(Ref<Container> column, Ref<LayoutPack> pack, bool forMatch);
  void add(PlayerToken& token);
  void hide();

 private:
  void onTouch(const PlayerToken& token, const Touch& touch);
  void show(const PlayerVO& player);

  const Ref<Container> column_;
  const Ref<LayoutPack> pack_;
  const bool forMatch_;
  Ref<Container> tip_;
  Point touchedAt_;
  TimerId hold_ = 0;
  Scope scope_;
};
