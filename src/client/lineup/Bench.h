#pragma once
#include "layout/LayoutPack.h"
#include "lineup/PlayerToken.h"

// The substitutes, two in a row.
class Bench {
 public:
  Bench(Ref<LayoutSprite> place, Ref<LayoutPack> pack);

  // One seat for each, null for an empty one; `made` is told of the seat. Without locks all are open.
  void fill(const std::vector<Ref<MatchPlayerVO>>& players, const std::vector<Ref<RoleBackUpVO>>& locks,
            const std::function<void(PlayerToken&)>& made);
  void unlock(const Ref<RoleBackUpVO>& seat);

  const std::vector<Ref<PlayerToken>>& tokens() const { return seats_; }

 private:
  const Ref<LayoutSprite> place_;
  const Ref<LayoutPack> pack_;
  std::vector<Ref<PlayerToken>> seats_;
};
