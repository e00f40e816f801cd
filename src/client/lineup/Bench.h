#pragma once
#include "layout/LayoutPack.h"
#include "lineup/PlayerToken.h"
#include "widget/ScrollContainer.h"

// The substitutes, two in a row. The standing line-up has fixed seats, which may be empty or locked; the bench of a
// match is as long as its list of players, and scrolls.
class Bench {
 public:
  Bench(Ref<Container> place, Ref<LayoutPack> pack, bool forMatch);

  struct Seats {
    std::vector<Ref<MatchPlayerVO>> players;  // null: an empty seat
    std::vector<Ref<RoleBackUpVO>> locks;     // without them all are open
    std::vector<Ref<MatchPlayerVO>> wentOff;  // these are grey
  };
  void fill(const Seats& seats, const std::function<void(PlayerToken&)>& made);  // `made` is told of each token
  void unlock(const Ref<RoleBackUpVO>& seat);
  void startTweens(std::function<void()> done);  // hidden tokens drop in row after row

  const Tokens& tokens() const { return seats_; }

 private:
  const Ref<LayoutPack> pack_;
  const Ref<ScrollContainer> scroller_;  // null for fixed seats
  const Ref<Container> place_;
  Tokens seats_;
};
