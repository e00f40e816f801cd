#pragma once
#include "lineup/Bench.h"
#include "lineup/Pitch.h"

// Two players change places: one is dragged onto the other, or both are tapped. Where the one who is being moved can
// go is seen from the start.
class PlayerExchange {
 public:
  // What lies to the right of the left edge of `benchSide` is dropped on the bench, the rest on the pitch.
  PlayerExchange(const Pitch& pitch, const Bench& bench, const Node& benchSide);

  std::function<void(PlayerToken& one, PlayerToken& other)> exchanged;
  std::function<void()> done;  // a tap has exchanged two, or something was dropped

  void add(PlayerToken& token);                               // it takes part from now on
  Ref<PlayerToken> chosen() const { return chosen_.lock(); }  // by a tap; null: nobody is
  void deselect();

 private:
  void onTap(PlayerToken& token);
  void onMove(PlayerToken& token);
  void onDrop(PlayerToken& token);
  void choose(PlayerToken& token);
  void offer(const PlayerToken* moved);  // null: nobody is being moved
  bool exchange(PlayerToken& one, PlayerToken& other);
  void aim(const Ref<PlayerToken>& target);

  const Pitch& pitch_;
  const Bench& bench_;
  const Node& benchSide_;
  std::weak_ptr<PlayerToken> chosen_, dragged_, target_;
  Scope scope_;
};
