#include "lineup/Bench.h"

Bench::Bench(Ref<LayoutSprite> place, Ref<LayoutPack> pack) : place_(std::move(place)), pack_(std::move(pack)) {}

void Bench::fill(const std::vector<Ref<MatchPlayerVO>>& players, const std::vector<Ref<RoleBackUpVO>>& locks,
                 const std::function<void(PlayerToken&)>& made) {
  constexpr double across = 120, down = 100;
  for (const auto& old : std::exchange(seats_, {})) old->dispose();
  for (size_t i = 0; i < players.size(); i++) {
    auto seat = place_->add(make<PlayerToken>(PlayerToken::bench, pack_->createSprite("spr_tibuJiesuo")));
    seat->setMember(players[i]);
    seat->setLock(i < locks.size() ? locks[i] : nullptr);
    seat->home = {i % 2 * across, static_cast<double>(i / 2) * down};
    seat->place(seat->home.x, seat->home.y);
    seats_.push_back(seat);
    made(*seat);
  }
}

void Bench::unlock(const Ref<RoleBackUpVO>& seat) {
  if (seat->position >= 1 && seat->position <= static_cast<int>(seats_.size()))
    seats_[seat->position - 1]->setLock(seat);
}
