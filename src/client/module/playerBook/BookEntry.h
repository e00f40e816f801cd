#pragma once
#include "layout/LayoutPack.h"
#include "model/PlayerVO.h"
#include "stage3d/ShownPlayer.h"

// One player of a page: his model, and his name card above it. A tap on him opens his details.
class BookEntry {
 public:
  static constexpr size_t perPage = 3;
  BookEntry(Ref<Showroom> window, Container& ui, const LayoutPack& pack, const Ref<PlayerVO>& player, size_t slot);
  ~BookEntry() { card_->dispose(); }

 private:
  void fillCard(const LayoutPack& pack, const PlayerVO& player);

  ShownPlayer model_;
  const Ref<Container> card_;
};
