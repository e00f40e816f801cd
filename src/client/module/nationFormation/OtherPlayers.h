#pragma once
#include "components/Components.h"
#include "lineup/PlayerToken.h"

// Those who are neither on the pitch nor on the bench, in a row that is turned by pages or by a finger.
class OtherPlayers {
 public:
  // `made` is told of each token.
  OtherPlayers(Ref<Container> sprite, std::function<void(PlayerToken&)> made);

  void fill(std::vector<Ref<MatchPlayerVO>> players);
  void update(const PlayerToken& token);  // somebody else is on it now, or nobody
  void turn(int pages);

 private:
  void updateScrolling();

  const Ref<Container> sprite_;
  Ref<WidgetList> list_;
  Ref<std::vector<Ref<MatchPlayerVO>>> players_;
  double goal_ = 0;  // of the latest turn
};
