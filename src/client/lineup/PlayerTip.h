#pragma once
#include "layout/LayoutPack.h"
#include "lineup/PlayerToken.h"

// What a player can do, and with whom he is stronger. It slides in while a finger rests on him.
class PlayerTip {
 public:
  PlayerTip(Ref<LayoutSprite> column, double y, Ref<LayoutPack> pack);
  void add(PlayerToken& token);
  void hide();

 private:
  void onTouch(const PlayerToken& token, const Touch& touch);
  void show(const PlayerVO& player);

  const Ref<LayoutSprite> column_;
  const double y_;
  const Ref<LayoutPack> pack_;
  Ref<LayoutSprite> tip_;
  Point touchedAt_;
  TimerId hold_ = 0;
  Scope scope_;
};
