/*
 * Fills the bench with a token for each entry of the list, handing it to `made` once it has its
 * member, lock and place, and lets the tokens drop in by rows. A match puts them in a scroller and
 * creates no lock sprites. A new fill() disposes of the former tokens.
 */
#include "lineup/Bench.h"

#include "model/MatchLineup.h"

namespace {
constexpr double seatAcross = 120, seatDown = 100, matchSeatDown = 120, benchWidth = 230, benchHeight = 460;
}

Bench::Bench(Ref<Container> place, Ref<LayoutPack> pack, bool forMatch)
    : pack_(std::move(pack)),
      scroller_(forMatch ? place->add(make<ScrollContainer>(benchWidth, benchHeight)) : nullptr),
      place_(scroller_ ? scroller_->content : place) {
  if (scroller_) scroller_->horizontalScrollPolicy = ScrollPolicy::off;
}

void Bench::fill(const Seats& seats, const std::function<void(PlayerToken&)>& made) {
  for (const auto& old : std::exchange(seats_, {})) old->dispose();
  for (size_t i = 0; i < seats.players.size(); i++) {
    auto seat =
        place_->add(make<PlayerToken>(PlayerToken::bench, scroller_ ? nullptr : pack_->createSprite("spr_tibuJiesuo")));
    seat->setMember(seats.players[i]);
    seat->setLock(i < seats.locks.size() ? seats.locks[i] : nullptr);
    // Grey has to be set before made(), since PlayerExchange::add() gives a grey token no drag.
    if (seat->member() && contains(seats.wentOff, *seat->member())) seat->setGray();
    // Seat 5, counted from 0, goes to x 120 and y 200, or y 240 in a match.
    seat->home = {i % 2 * seatAcross, static_cast<double>(i / 2) * (scroller_ ? matchSeatDown : seatDown)};
    seat->place(seat->home.x, seat->home.y);
    seats_.push_back(seat);
    made(*seat);
  }
  // While there is something to scroll, only a finger that goes sideways takes a player along.
  if (!scroller_ || scroller_->maxVerticalScrollPosition() <= 0) return;
  for (const auto& seat : seats_)
    if (seat->drag) seat->drag->mDragDirection = Drag::horizontal;
}

void Bench::unlock(const Ref<RoleBackUpVO>& seat) {
  // Positions count from 1, seats_ from 0; a position off the bench is ignored.
  if (seat->position >= 1 && seat->position <= static_cast<int>(seats_.size()))
    seats_[seat->position - 1]->setLock(seat);
}

void Bench::startTweens(std::function<void()> done) {
  // Rounded up, so that five seats make three rows.
  std::vector<Tokens> rows((seats_.size() + 1) / 2);
  for (size_t i = 0; i < seats_.size(); i++) rows[i / 2].push_back(seats_[i]);
  dropInRows(rows, place_->scope(), std::move(done));
}
